import MessageCircle from 'lucide-react-native/icons/message-circle';
import { StyleSheet, View } from 'react-native';

import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { DeviceUtils } from '@/services/DeviceUtils';

import { useUnreadMessages } from './useUnreadMessages';

/** The icon of the conversations, with the number of messages that nobody has read yet. */
export function MessagesTab({ tintColor }: { tintColor: string }) {
  const count = useUnreadMessages();
  return (
    <View>
      <MessageCircle size={24} color={tintColor} />
      {count > 0 && (
        <View style={[styles.badge, { right: count < 10 ? -8 : -12 }]}>
          <Typography variant="callout" color="contrast" style={styles.count}>
            {count}
          </Typography>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -4,
    height: 15,
    minWidth: 15,
    paddingHorizontal: 5,
    borderRadius: 7.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.primary.main,
  },
  count: { fontSize: 10, marginBottom: DeviceUtils.isiOS() ? -2 : 0 },
});
