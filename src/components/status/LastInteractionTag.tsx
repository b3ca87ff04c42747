import { texts } from '@/i18n/texts';
import { DateUtils } from '@/services/DateUtils';
import { t } from '@/services/I18nService';
import { useNow } from '@/services/useNow';

import { Tag, type TagProps } from './Tag';

interface LastInteractionTagProps extends Pick<TagProps, 'size'> {
  date: Date;
}

/** How long ago somebody of the staff last dealt with a contact. */
export function LastInteractionTag({ date, size }: LastInteractionTagProps) {
  const text = useNow(() => DateUtils.getLastInteractionDateFromNow(date));
  return <Tag size={size} text={text} color={text === t(texts.today) ? 'highlight' : 'default'} />;
}
