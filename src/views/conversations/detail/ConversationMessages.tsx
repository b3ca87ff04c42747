import ArrowDown from 'lucide-react-native/icons/arrow-down';
import { type Ref, useCallback, useImperativeHandle, useRef } from 'react';
import {
  FlatList,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  Platform,
  StyleSheet,
  View,
} from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import type { ListEndProps } from '@/components/lists/ListEnd';
import { LongList } from '@/components/lists/LongList';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ConversationDayHeader } from './ConversationDayHeader';
import { ConversationMessageListItem } from './ConversationMessageListItem';
import { type ChatRow, keyOf } from './messageRows';

export interface ConversationMessagesProps extends ListEndProps {
  ref: Ref<FlatList<ChatRow>>;
  /** The newest first. */
  rows: ChatRow[];
  /** The newest message is out of sight. */
  isAway: boolean;
  /** How many have come meanwhile. */
  missed: number;
  /** Somebody else is typing; empty when their name is not known. */
  typingName?: string;
  onAwayChange: (isAway: boolean) => void;
  onLoadOlder: () => void;
  onFailedPress: (messageId: string) => void;
}

/** The list leaves that free below its newest message. */
const TYPING_HEIGHT = 30;

/** Upside down: the list begins at its newest end, which needs no scrolling to get there. */
export function ConversationMessages({
  ref,
  rows,
  loadingMore,
  retryMore,
  isAway,
  missed,
  typingName,
  onAwayChange,
  onLoadOlder,
  onFailedPress,
}: ConversationMessagesProps) {
  const list = useRef<FlatList<ChatRow>>(null);
  useImperativeHandle(ref, () => list.current!);
  const newestHeight = useRef(0);
  const keepHeight = useCallback(({ nativeEvent }: LayoutChangeEvent) => {
    newestHeight.current = nativeEvent.layout.height;
  }, []);

  const followScroll = ({ contentOffset: { y } }: NativeScrollEvent) => {
    if (y > newestHeight.current && !isAway) onAwayChange(true);
    if (y < newestHeight.current && isAway) onAwayChange(false);
  };

  return (
    <View style={LayoutStyles.fullflex}>
      <LongList
        ref={list}
        role="list"
        inverted
        prompt
        data={rows}
        keyExtractor={keyOf}
        renderItem={({ item, index }) =>
          'day' in item ? (
            <ConversationDayHeader day={item.day} />
          ) : (
            <ConversationMessageListItem
              {...item}
              onFailedPress={onFailedPress}
              onLayout={index === 0 ? keepHeight : undefined}
            />
          )
        }
        // Browsers keep to the rows in view by their elements, so none of these may go when many come before them
        initialNumToRender={missed && Platform.OS === 'web' ? rows.length : 14}
        loadingMore={loadingMore}
        retryMore={retryMore}
        onEndReached={onLoadOlder}
        onEndReachedThreshold={1}
        onScroll={({ nativeEvent }) => followScroll(nativeEvent)}
        scrollEventThrottle={16}
        // Who reads older messages stays where they are when a new one comes
        maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 20 }}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      />
      {typingName !== undefined && (
        <View style={styles.typing}>
          <Typography variant="caption" color="textSecondary" numberOfLines={1}>
            {t(texts.isTyping, typingName)}
          </Typography>
        </View>
      )}
      {isAway && (
        <ButtonBase
          accessibilityLabel={t(texts.newestMessages)}
          onPress={() => list.current?.scrollToOffset({ offset: 0 })}
          style={styles.toNewest}
        >
          {missed > 0 && (
            <Typography variant="callout" style={styles.missed}>
              {missed}
            </Typography>
          )}
          <ArrowDown size={20} color={Colors.primary} />
        </ButtonBase>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Upside down: the top is where the newest message stands
  content: { paddingTop: TYPING_HEIGHT, paddingHorizontal: 15, paddingBottom: 15 },
  typing: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: TYPING_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: 16,
    backgroundColor: Colors.conversationBackground,
  },
  toNewest: {
    position: 'absolute',
    right: 15,
    bottom: 50,
    width: 50,
    height: 50,
    borderRadius: 25,
    borderWidth: 1,
    borderColor: Colors.primary,
    backgroundColor: Colors.backgroundLight,
    alignItems: 'center',
    justifyContent: 'center',
  },
  missed: { fontSize: 11, marginBottom: 0 },
});
