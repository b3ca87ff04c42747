import { type BottomTabNavigationOptions, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import Calendar from 'lucide-react-native/icons/calendar';
import House from 'lucide-react-native/icons/house';
import Users from 'lucide-react-native/icons/users';
import type { ReactElement } from 'react';
import { View } from 'react-native';

import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { Theme } from '@/components/theme/Theme';
import { TypographyVariants } from '@/components/theme/Typography';
import { UserAvatar } from '@/components/UserAvatar';
import type { TextKey } from '@/i18n/TextKey';
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import { I18nService } from '@/services/I18nService';
import type { TabRoutes } from '@/services/navigation/routes';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { TextUtils } from '@/services/TextUtils';

import { MessagesTab } from './MessagesTab';
import { tabScreens } from './screens';

interface TabItem {
  name: keyof TabRoutes;
  label: TextKey;
  icon: (tintColor: string) => ReactElement;
}

const tabItems: TabItem[] = [
  { name: 'todo', label: 'S148', icon: (tintColor) => <House size={24} color={tintColor} /> },
  { name: 'calendar', label: 'S306', icon: (tintColor) => <Calendar size={24} color={tintColor} /> },
  { name: 'contacts', label: 'S336', icon: (tintColor) => <Users size={24} color={tintColor} /> },
  { name: 'conversations', label: 'S337', icon: (tintColor) => <MessagesTab tintColor={tintColor} /> },
  { name: 'more', label: 'S23', icon: () => <OwnAvatar /> },
];

/** Takes no tint: on the profile tab only the label shows whether it is open. */
function OwnAvatar() {
  const { user } = RepositoryService.getLoggedStaff();
  return (
    <UserAvatar
      pictureUrl={user?.pictureUrl}
      placeholderText={TextUtils.getUserPicturePlaceholderText(user?.lastName, user?.firstName, user?.email)}
      size={24}
      borderWidth={2}
      borderColor={Theme.primary.main}
      showDropOutRisk={false}
      disablePopover
    />
  );
}

const Tabs = createBottomTabNavigator<TabRoutes>();

/** The bottom tabs. While the banner of running workouts lies below them, it carries the bottom inset. */
export function NavigationTabsBottom({
  inProgressWorkoutsBannerVisible,
}: {
  inProgressWorkoutsBannerVisible: boolean;
}) {
  const { tabBarHeight, tabBarHeightInner, safeAreaBottomHeight } = SafeAreaMetrics;
  const bottomInset = inProgressWorkoutsBannerVisible ? 0 : safeAreaBottomHeight;
  const height = inProgressWorkoutsBannerVisible ? tabBarHeightInner : tabBarHeight;
  const shown = tabItems.filter(({ name }) => name !== 'conversations' || !isUsingOnlyOrvantaApp());

  return (
    <Tabs.Navigator
      safeAreaInsets={{ top: 0, right: 0, bottom: bottomInset, left: 0 }}
      screenOptions={{ ...tabOptions, tabBarStyle: [tabBarStyle, { height }] }}
      screenLayout={({ children }) => (
        <View style={LayoutStyles.fullflex}>
          <View style={LayoutStyles.fullflex}>{children}</View>
          <View style={{ height }} />
        </View>
      )}
    >
      {shown.map(({ name, label, icon }) => {
        const Screen = tabScreens[name];
        return (
          <Tabs.Screen
            key={name}
            name={name}
            options={{ title: I18nService.t(label), tabBarIcon: ({ color: tintColor }) => icon(tintColor) }}
          >
            {() => <Screen name={name} />}
          </Tabs.Screen>
        );
      })}
    </Tabs.Navigator>
  );
}

const tabBarStyle = {
  position: 'absolute',
  borderTopWidth: 0,
  borderTopLeftRadius: 16,
  borderTopRightRadius: 16,
  backgroundColor: Theme.background.paper,
} as const;

const tabOptions: BottomTabNavigationOptions = {
  headerShown: false,
  sceneStyle: LayoutStyles.backgroundDefault,
  tabBarActiveTintColor: Theme.text.primary,
  tabBarInactiveTintColor: color(Theme.text.primary, 0.35),
  tabBarLabelPosition: 'below-icon',
  tabBarAllowFontScaling: false,
  tabBarItemStyle: { height: SafeAreaMetrics.tabBarHeightInner },
  tabBarIconStyle: { marginTop: 8 },
  tabBarLabelStyle: { ...TypographyVariants.note, fontSize: 10, marginBottom: 8 },
};
