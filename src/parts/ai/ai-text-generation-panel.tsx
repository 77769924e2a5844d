import { ArrowUp, Sparkles, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type KeyboardEvent, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Spinner } from '~/kit/feedback/spinner'
import { Input } from '~/kit/fields/input'
import { Icon } from '~/kit/icons/icon'
import { keyNames } from '~/kit/layout/key-names'
import { Menu } from '~/kit/overlays/menu'
import { grow, wrappingRow } from '~/kit/styles/arranging.css'
import { colors } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import * as styles from './ai-card.css'
import { AiResultFooter, AiResultPager, type SubmitOption } from './ai-result'
import { createTextGeneration, type TextHandler, type TextRequest } from './text-generation'
import type { ReadyPrompt } from './writing-prompts'

interface Props {
  /** Does what people write down as their wish. */
  promptHandler: TextHandler
  /** Does what they only tap. */
  customHandlers?: readonly ReadyPrompt[]
  /** Gets the text, and which of the `submitOptions` was chosen. */
  onSubmit(text: string, option?: string): void
  onClose(): void
  /** What it works on; what is selected on the page unless given. */
  context?: string
  /** A wish to begin with. */
  value?: string
  /** Begins with that wish at once. */
  autoLoad?: boolean
  submitOptions?: readonly SubmitOption[]
}

/**
 * Help with a text. It stands in the page beside that, or below it, so that people can write on while the AI does. What
 * becomes of the answer is theirs to say.
 */
export const AiTextGenerationPanel = observer(function AiTextGenerationPanel({
  promptHandler,
  customHandlers = [],
  onSubmit,
  onClose,
  context,
  value = '',
  autoLoad = false,
  submitOptions = [],
}: Props) {
  const titleId = useId()
  const panel = useRef<HTMLElement>(null)
  const insertButton = useRef<HTMLElement>(null)
  const [generation] = useState(() => createTextGeneration(context ?? String(window.getSelection() ?? '')))
  const [wish, setWish] = useState(value)
  const { shown, draft, isLoading, error, results } = generation
  const isWriting = isLoading || draft !== undefined
  const hasResult = !isLoading && shown !== undefined

  // What had the focus goes meanwhile, and a dialog around the panel would look for another place.
  const keepFocus = () => panel.current?.focus({ preventScroll: true })
  const fetch = (request: TextRequest) => {
    keepFocus()
    generation.fetch(request)
  }
  const ask = (prompt: string) => fetch({ label: prompt, handler: promptHandler, wish: prompt })
  const sendWish = () => {
    if (!wish.trim() || isWriting) return
    ask(wish.trim())
    setWish('')
  }

  const begin = useEffectEvent(() => {
    // Not the field: on a phone, its keyboard would cover the rest.
    if (generation.sourceText) panel.current?.querySelector<HTMLElement>('[role=group] button')?.focus()
    else panel.current?.querySelector('input')?.focus()
    if (autoLoad) ask(value)
  })
  useEffect(() => {
    begin()
    return generation.stop
  }, [generation])

  // Whoever writes elsewhere meanwhile keeps the focus: their next blank would press the button.
  useEffect(() => {
    const { activeElement } = document
    const isHere = activeElement === document.body || panel.current?.contains(activeElement)
    if (results.length > 0 && isHere) insertButton.current?.focus({ preventScroll: true })
  }, [results.length])

  const insideClicks = useClickOutside(() => !isWriting && !hasResult && onClose())
  const leaveOnEscape = (event: KeyboardEvent) => {
    if (event.key !== keyNames.escape || event.defaultPrevented) return
    // The dialog around it stays.
    event.stopPropagation()
    onClose()
  }

  const prompts = hasResult ? customHandlers.flatMap(forAnswers) : generation.sourceText ? customHandlers : []
  return (
    <section
      ref={panel}
      tabIndex={-1}
      aria-labelledby={titleId}
      className={styles.card}
      onKeyDown={leaveOnEscape}
      {...insideClicks}
    >
      <header className={styles.header}>
        <Icon path={Sparkles} strokeColor={colors.aiPurple} />
        <h2 id={titleId} className={styles.title}>
          {t('EMPLOYEEAPP.AI.LABELS.TEXT_HELP', 'Help with the text')}
        </h2>
        <IconButton
          category="iconNeutral"
          size="small"
          icon={X}
          className={styles.closeButton}
          iconA11yMessage={t('COMMON.ACTIONS.CLOSE', 'Close')}
          onClick={onClose}
        />
      </header>

      {isLoading && (
        <p role="status" className={styles.waiting} dir="auto">
          <Spinner /> {generation.label}
        </p>
      )}
      {!isWriting && error && (
        <p role="alert" className={styles.problem}>
          {error}
        </p>
      )}
      {hasResult && (
        <>
          <Answer generation={generation} />
          <AiResultFooter
            ref={insertButton}
            submitOptions={submitOptions}
            disabled={isWriting}
            onSubmit={(option) => onSubmit(shown.result, option)}
            onRegenerate={() => {
              if (wish.trim()) return sendWish()
              keepFocus()
              generation.fetchAgain()
            }}
          />
        </>
      )}
      {!isWriting && (
        <>
          {prompts.length > 0 && (
            <div role="group" aria-label={t('EMPLOYEEAPP.AI.LABELS.MAKE_IT', 'Make it')} className={wrappingRow}>
              {prompts.map((prompt) => (
                <PromptButton
                  key={prompt.label}
                  prompt={prompt}
                  onChoose={(label, chosen) => fetch({ label, handler: prompt.handler, wish: chosen ?? wish })}
                />
              ))}
            </div>
          )}
          <WishField hasText={Boolean(generation.sourceText)} value={wish} onChange={setWish} onSend={sendWish} />
        </>
      )}
    </section>
  )
})

/** What the AI has written; earlier answers are a page away. */
const Answer = observer(function Answer({ generation }: { generation: ReturnType<typeof createTextGeneration> }) {
  const { shown, draft, isLoading, results, pageIndex, turnTo } = generation
  const isWriting = isLoading || draft !== undefined
  if (!shown) return null
  return (
    <>
      <p className={styles.answer} dir="auto" aria-live="polite" aria-busy={isWriting}>
        {shown.result}
      </p>
      {shown.systemMessage && <p className={styles.note}>{shown.systemMessage}</p>}
      {results.length > 1 && (
        <AiResultPager
          pageIndex={pageIndex}
          pages={results.length}
          canPrev={!isWriting && pageIndex > 0}
          canNext={!isWriting && pageIndex < results.length - 1}
          onPrev={() => turnTo(pageIndex - 1)}
          onNext={() => turnTo(pageIndex + 1)}
        />
      )}
    </>
  )
})

interface WishFieldProps {
  /** There is something to work on, and not only a subject to write about. */
  hasText: boolean
  value: string
  onChange(wish: string): void
  onSend(): void
}

const WishField = ({ hasText, value, onChange, onSend }: WishFieldProps) => (
  <div className={styles.wish}>
    <div className={grow}>
      <Input
        aria-label={t('EMPLOYEEAPP.AI.LABELS.WISH', 'Your wish')}
        placeholder={
          hasText
            ? t('EMPLOYEEAPP.AI.LABELS.WISH_PLACEHOLDER', 'Or say what you’d like')
            : t('EMPLOYEEAPP.AI.LABELS.SUBJECT_PLACEHOLDER', 'What should it be about?')
        }
        value={value}
        onChange={({ target }) => onChange(target.value)}
        onKeyDown={(event) => {
          if (event.key !== keyNames.enter || event.nativeEvent.isComposing) return
          // It would send the form around it.
          event.preventDefault()
          onSend()
        }}
      />
    </div>
    <IconButton
      category="secondary"
      size="small"
      icon={ArrowUp}
      iconA11yMessage={t('COMMON.ACTIONS.SEND', 'Send')}
      disabled={!value.trim()}
      onClick={onSend}
    />
  </div>
)

interface PromptButtonProps {
  prompt: ReadyPrompt
  /** Gets what people read of it, and what the handler is told. */
  onChoose(label: string, value?: string): void
}

function PromptButton({ prompt: { label, options = [] }, onChoose }: PromptButtonProps) {
  if (options.length === 0) {
    return (
      <Button category="blind" size="small" onClick={() => onChoose(label)}>
        {label}
      </Button>
    )
  }
  const choose = (value: string) =>
    onChoose(`${label}: ${options.find((option) => option.value === value)?.label ?? ''}`, value)
  return (
    <Menu title={label} items={options.map(({ value, label }) => ({ value, label }))} onAction={choose}>
      <Button category="blind" size="small" dropdown>
        {label}
      </Button>
    </Menu>
  )
}

/** What makes sense for a text that the AI has written itself. */
function forAnswers(prompt: ReadyPrompt): ReadyPrompt[] {
  if (prompt.requiresUserSelection) return []
  const options = prompt.options?.filter(({ requiresUserSelection }) => !requiresUserSelection)
  return prompt.options && options?.length === 0 ? [] : [{ ...prompt, options }]
}

/**
 * Answers what the element has to hear: menus that it has opened belong to it, wherever they stand on the page. What counts
 * is where a click begins, since a menu opens under the finger.
 */
function useClickOutside(onClick: () => void) {
  const isInside = useRef(false)
  const tell = useEffectEvent(onClick)
  useEffect(() => {
    const openedAt = performance.now()
    const begin = () => void (isInside.current = false)
    const end = ({ timeStamp }: MouseEvent) => {
      if (!isInside.current && timeStamp > openedAt) tell()
    }
    document.addEventListener('pointerdown', begin, { capture: true })
    document.addEventListener('click', end)
    return () => {
      document.removeEventListener('pointerdown', begin, { capture: true })
      document.removeEventListener('click', end)
    }
  }, [])
  return { onPointerDownCapture: () => void (isInside.current = true) }
}
