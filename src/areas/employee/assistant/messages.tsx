import { RotateCw, Sparkles } from 'lucide-react'
import { TextButton } from '~/kit/buttons/text-button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import * as styles from './assistant.css'
import type { ConversationStore, ShownMessage } from './conversation-store'
import { SelectableSourceItem, SourcesList } from './source-rows'

interface BubbleProps {
  message: ShownMessage
  showTimestamp?: boolean
  onRetry(message: ShownMessage): void
}

/** What somebody has said themselves. */
export function UserMessageBubble({ message, showTimestamp = false, onRetry }: BubbleProps) {
  const { id, name } = authorizationService.getCurrentUser() ?? {}
  if (message.isHidden) return null
  const { text, state, createdAt } = message
  return (
    <li className={styles.ownMessage}>
      <div className={styles.ownWords}>
        <p dir="auto" aria-busy={state === 'loading'} className={styles.ownBubble}>
          {text}
        </p>
        {showTimestamp && <time className={styles.time}>{datetime(createdAt, 'hh:mm A')}</time>}
        {state === 'error' && (
          <span role="alert" className={styles.trouble}>
            {t('EMPLOYEEAPP.CONVERSATIONAL.ERRORS.NOT_SENT', 'This wasn’t sent.')}
            <TextButton onClick={() => onRetry(message)}>{t('COMMON.ACTIONS.RETRY', 'Retry')}</TextButton>
          </span>
        )}
      </div>
      <Avatar url={getUserProfileImage(id)} text={name} size={40} isDecorative />
    </li>
  )
}

interface AssistantMessageProps {
  message: ShownMessage
  /** Nobody can choose now. */
  isBusy: boolean
  onChoose: ConversationStore['sendResponse']
}

/** What the assistant says, where it knows that from, and what it wants to know. */
export function AssistantMessage({ message, isBusy, onChoose }: AssistantMessageProps) {
  const { text, sources, choices, answer } = message
  if (message.isHidden) return null
  return (
    <li className={styles.message}>
      <AssistantSign />
      <div className={styles.words}>
        <VisuallyHidden>{t('EMPLOYEEAPP.CONVERSATIONAL.LABELS.ASSISTANT', 'Assistant')}</VisuallyHidden>
        {text && (
          <p dir="auto" className={styles.bubble}>
            {text}
          </p>
        )}
        {sources.length > 0 && <SourcesList widgetData={sources} />}
        {choices.map((choice) => {
          const state = answer?.choice.id === choice.id ? answer.state : undefined
          return (
            <SelectableSourceItem
              key={choice.id}
              item={choice}
              selected={state === 'selected'}
              loading={state === 'loading'}
              hasError={state === 'error'}
              disabled={isBusy || answer?.state === 'selected'}
              onSelect={(item) => void onChoose(message, item)}
            />
          )
        })}
      </div>
    </li>
  )
}

export const Thinking = () => (
  <li className={styles.message}>
    <AssistantSign />
    <p role="status" className={`${styles.bubble} ${styles.thinking}`}>
      <VisuallyHidden>{t('EMPLOYEEAPP.CONVERSATIONAL.LABELS.THINKING', 'The assistant is thinking')}</VisuallyHidden>
      <span className={styles.dot} />
      <span className={styles.dot} />
      <span className={styles.dot} />
    </p>
  </li>
)

export const Trouble = ({ text, tryAgain }: NonNullable<ConversationStore['trouble']>) => (
  <li role="alert" className={styles.trouble}>
    {text}
    <TextButton icon={RotateCw} onClick={tryAgain}>
      {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
    </TextButton>
  </li>
)

const AssistantSign = () => (
  <span aria-hidden className={styles.sign}>
    <Icon path={Sparkles} size={20} />
  </span>
)
