/*
 * Hands the aspirations from the route's parameters to the page as its props, and loads nothing
 * itself.
 */
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';

import { ContactAspirations } from './ContactAspirations';

export function ContactAspirationsContainer({ route }: ScreenProps<MainRoutes, 'contactAspirations'>) {
  return <ContactAspirations {...route.params.aspirations} />;
}
