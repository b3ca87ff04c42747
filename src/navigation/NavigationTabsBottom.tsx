import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useIsFocused } from '@react-navigation/native';
import Calendar from 'lucide-react-native/icons/calendar';
import House from 'lucide-react-native/icons/house';
import Users from 'lucide-react-native/icons/users';
import { memo, type ReactNode } from 'react';
import { View } from 'react-native';

import { outOfReach } from '@/components/touch/outOfReach';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { texts } from '@/i18n/texts';
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import { useFacilitySetting } from '@/services/contexts/useFacilitySetting';
import { toPerson } from '@/services/domain/person';
import { t } from '@/services/I18nService';
import type { TabRoutes } from '@/services/navigation/routes';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { MessagesTab } from './MessagesTab';
import { ScreenBoundary } from './ScreenBoundary';
import { tabScreens } from './screens';
import { TabBar, type TabItem } from './TabBar';

/** In the current culture, and as the facility signed in to has it. */
function useTabItems(): TabItem[] {
  const hasMessages = !useFacilitySetting(isUsingOnlyOrvantaApp);
  const items: TabItem[] = [
    { name: 'todo', label: t(texts.toDo), icon: (tint) => <House size={24} color={tint} /> },
    { name: 'calendar', label: t(texts.calendar), icon: (tint) => <Calendar size={24} color={tint} /> },
    { name: 'contacts', label: t(texts.contacts), icon: (tint) => <Users size={24} color={tint} /> },
    { name: 'conversations', label: t(texts.messages), icon: (tint) => <MessagesTab tintColor={tint} /> },
    { name: 'more', label: t(texts.profile), icon: () => <OwnAvatar /> },
  ];
  return items.filter(({ name }) => hasMessages || name !== 'conversations');
}

/** Takes no tint: on the profile tab only the label shows whether it is open. */
function OwnAvatar() {
  const { user } = RepositoryService.getLoggedStaff();
  return (
    <UserAvatar
      person={user && toPerson(user)}
      size={24}
      borderWidth={2}
      showDropOutRisk={false}
      disablePopover
    />
  );
}

/** Ends above the tab bar. In a browser the tab key would otherwise wander through the tabs that are not shown. */
function Scene({ tabBarHeight, children }: { tabBarHeight: number; children: ReactNode }) {
  return (
    <View style={[LayoutStyles.fullflex, { paddingBottom: tabBarHeight }]} {...outOfReach(!useIsFocused())}>
      <ScreenBoundary showBackButton={false}>{children}</ScreenBoundary>
    </View>
  );
}

const Tabs = createBottomTabNavigator<TabRoutes>();

/**
 * The bottom tabs. While the banner of running workouts lies below them, it carries the bottom inset; whatever else is new
 * about these workouts draws no tab anew.
 */
export const NavigationTabsBottom = memo(function NavigationTabsBottom({
  inProgressWorkoutsBannerVisible,
}: {
  inProgressWorkoutsBannerVisible: boolean;
}) {
  const { tabBarHeight, tabBarHeightInner } = SafeAreaMetrics;
  const height = inProgressWorkoutsBannerVisible ? tabBarHeightInner : tabBarHeight;
  const items = useTabItems();

  return (
    <Tabs.Navigator
      screenOptions={{ headerShown: false, sceneStyle: LayoutStyles.backgroundDefault }}
      tabBar={({ state, navigation }) => (
        <TabBar state={state} navigation={navigation} items={items} height={height} />
      )}
      screenLayout={({ children }) => <Scene tabBarHeight={height}>{children}</Scene>}
    >
      {items.map(({ name }) => {
        const Screen = tabScreens[name];
        return (
          <Tabs.Screen key={name} name={name}>
            {() => <Screen name={name} />}
          </Tabs.Screen>
        );
      })}
    </Tabs.Navigator>
  );
});
