import { Languages } from 'lucide-react'
import { TextButton } from '~/kit/buttons/text-button'
import { t } from '~/platform/texts/texts'
import * as styles from './translation-toggle.css'

interface Props {
  isTranslationVisible: boolean
  onToggleTranslation(isWanted: boolean): void
  isLoading?: boolean
  /** There is no translation, so the text stayed as it was. */
  hasFailed?: boolean
}

/** Switches between a text as it was written and in the reader's language. Offer it where `useCanTranslate` says so. */
export const TranslationToggle = ({ isTranslationVisible, onToggleTranslation, isLoading, hasFailed }: Props) => (
  <div className={styles.line}>
    {isTranslationVisible && hasFailed && (
      <p role="status">{t('COMMON.SOCIAL.NOT_TRANSLATED', 'This can’t be translated at the moment.')}</p>
    )}
    <TextButton
      icon={Languages}
      iconSize={16}
      className={styles.button}
      loading={isLoading}
      onClick={() => onToggleTranslation(!isTranslationVisible)}
    >
      {isTranslationVisible
        ? t('COMMON.LABELS.SEE_ORIGINAL', 'See original')
        : t('COMMON.LABELS.SEE_TRANSLATION', 'See translation')}
    </TextButton>
  </div>
)
