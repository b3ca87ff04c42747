import type { ReactNode } from 'react';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { ScrollView, StyleSheet, View } from 'react-native';

import { HeaderSmall } from '@/components/page/HeaderSmall';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { Text } from '@/components/theme/Text';
import { useGoBack } from '@/components/touch/useGoBack';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** A page that only tells something. */
export function FactsPage({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={CommonStyles.fullScreenView}>
      <HeaderSmall
        title={title}
        leftButtonIcon={ArrowLeft}
        leftButtonLabel={t(texts.back)}
        onLeftButtonPress={useGoBack()}
      />
      {/* Nothing in it takes the focus, by which keys scroll */}
      <ScrollView tabIndex={0} contentContainerStyle={CommonStyles.safeAreaBottomView}>
        {children}
      </ScrollView>
    </View>
  );
}

/** One fact: what it is, and what it is for this contact. */
export function Fact({ label, value }: { label: string; value: string }) {
  return (
    <View style={[CommonStyles.item, styles.fact]}>
      <Text numberOfLines={2} style={CommonStyles.itemListLabel}>
        {label}
      </Text>
      <Text numberOfLines={2} style={CommonStyles.itemListValue}>
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ fact: { gap: 8 } });
