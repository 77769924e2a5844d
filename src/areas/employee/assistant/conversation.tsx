import { ArrowUp } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import type { AssistantWish } from '~/data/ai/conversational-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { Input } from '~/kit/fields/input'
import { keyNames } from '~/kit/layout/key-names'
import { grow } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import * as styles from './assistant.css'
import { createConversation } from './conversation-store'
import { AssistantMessage, Thinking, Trouble, UserMessageBubble } from './messages'

interface Props {
  /** Sent at once. */
  model?: AssistantWish
  /** Where its parts stand: a dialog has places of its own for them. */
  children(parts: { messages: ReactNode; field: ReactNode }): ReactNode
}

/** People ask, and the organisation's assistant answers. */
export const AssistantConversation = observer(function AssistantConversation({ model, children }: Props) {
  const [store] = useState(createConversation)
  useEffect(() => {
    store.open(model)
    return store.close
  }, [store, model])

  const { messages: said, isAwaited, isBusy, trouble } = store
  const messages = (
    <>
      {said.length === 0 && (
        <p className={styles.welcome}>
          {t(
            'EMPLOYEEAPP.CONVERSATIONAL.LABELS.WELCOME',
            'Ask about anything in your news and pages, or look for a colleague or a community.',
          )}
        </p>
      )}
      <div role="log" aria-label={t('EMPLOYEEAPP.CONVERSATIONAL.LABELS.MESSAGES', 'Conversation')}>
        <ol className={styles.messages}>
          {said.map((message, index) =>
            message.isMine ? (
              <UserMessageBubble
                key={index}
                message={message}
                showTimestamp={index === said.length - 1}
                onRetry={store.retry}
              />
            ) : (
              <AssistantMessage key={index} message={message} isBusy={isBusy} onChoose={store.sendResponse} />
            ),
          )}
          {isAwaited && <Thinking />}
          {trouble && <Trouble {...trouble} />}
        </ol>
      </div>
      <NewestInSight key={`${said.length} ${isAwaited} ${trouble?.text}`} />
    </>
  )
  return children({ messages, field: <MessageField isBusy={isBusy} onSend={store.sendMessage} /> })
})

/** The words stay until they can be sent. */
function MessageField({ isBusy, onSend }: { isBusy: boolean; onSend(text: string): void }) {
  const [text, setText] = useState('')
  const send = () => {
    if (isBusy || !text.trim()) return
    onSend(text.trim())
    setText('')
  }
  return (
    <div className={styles.field}>
      <div className={grow}>
        <Input
          aria-label={t('EMPLOYEEAPP.CONVERSATIONAL.LABELS.QUESTION', 'Your question')}
          placeholder={t('EMPLOYEEAPP.CONVERSATIONAL.LABELS.PLACEHOLDER', 'What would you like to know?')}
          autoFocus
          enterKeyHint="send"
          value={text}
          onChange={({ target }) => setText(target.value)}
          onKeyDown={(event) => {
            if (event.key !== keyNames.enter || event.nativeEvent.isComposing) return
            event.preventDefault()
            send()
          }}
        />
      </div>
      <IconButton
        category="primary"
        icon={ArrowUp}
        iconA11yMessage={t('COMMON.ACTIONS.SEND', 'Send')}
        disabled={isBusy || !text.trim()}
        // A phone's keyboard stays open.
        onMouseDown={(event) => event.preventDefault()}
        onClick={send}
      />
    </div>
  )
}

/** Stands below the newest message, and brings it into sight when it comes. */
function NewestInSight() {
  const end = useRef<HTMLDivElement>(null)
  useEffect(() => void end.current?.scrollIntoView({ block: 'nearest' }), [])
  return <div ref={end} className={styles.end} />
}
