import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import { useState } from 'react';

import { IconButton } from '@/components/buttons/IconButton';
import { SwitchRow, type SwitchRowProps } from '@/components/forms/SwitchRow';
import { BottomModalText } from '@/components/sheets/BottomModalText';
import { texts } from '@/i18n/texts';
import { cleanHtml } from '@/services/CommonUtils';
import { t } from '@/services/I18nService';

/** Whether a programme raises its workloads by itself, with a sheet that explains it. */
export function ProgressionRow(props: Pick<SwitchRowProps, 'value' | 'disabled' | 'onChange'>) {
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const label = t(texts.progressionEnabled);
  return (
    <>
      <SwitchRow
        {...props}
        label={label}
        help={
          <IconButton
            Icon={CircleQuestionMark}
            accessibilityLabel={`${t(texts.moreInfo)}: ${label}`}
            size="2xs"
            color="transparent"
            round
            onPress={() => setIsHelpOpen(true)}
          />
        }
      />
      <BottomModalText
        open={isHelpOpen}
        title={label}
        value={readParagraphs(t(texts.explainProgression))}
        onClose={() => setIsHelpOpen(false)}
      />
    </>
  );
}

/** The plain text of a few HTML paragraphs, with an empty line between them. */
export const readParagraphs = (html: string): string => cleanHtml(html.replace(/p>(?=.*p>)/g, '$&\n')).trim();
