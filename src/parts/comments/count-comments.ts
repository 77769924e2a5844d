import { formatCompactCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

/** "28 Comments"; below a question "1 Answer". */
export function countComments(number: number, isQuestion: boolean): string {
  const totalComments = { number, text: formatCompactCount(number) }
  return isQuestion
    ? t('COMMON.SOCIAL.NUMBER_OF_ANSWERS', '{{totalComments | one: # Answer | other: # Answers}}', { totalComments })
    : t('COMMON.SOCIAL.NUMBER_OF_COMMENTS', '{{totalComments | one: # Comment | other: # Comments}}', { totalComments })
}
