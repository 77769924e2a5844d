import { type ClipboardEvent, type KeyboardEvent, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Spinner } from '~/kit/feedback/spinner'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import { Chip, type ChipProps } from './chip'
import { ExplainedChip } from './explained-chip'
import { bareInput } from './field.css'
import { FieldBox } from './field-box'
import { FieldFrame, type FieldTexts } from './field-frame'
import { useWaitingSave } from './saved-together'
import { SuggestionPanel } from './suggestion-panel'
import { SuggestionSheet } from './suggestion-sheet'
import { isHeading, isMeantBy, isSameText, type SuggestionRow, textOfRow } from './suggestions'
import * as styles from './tag-input.css'
import { type CheckTag, type Tag, separator, splitList, useTags } from './tags'
import { type SuggestionOptions, useSuggestionList } from './use-suggestion-list'

export interface TagInputProps<Row extends SuggestionRow> extends FieldTexts, Partial<SuggestionOptions<Row>> {
  tags: readonly Tag<Row>[]
  onChange: (tags: Tag<Row>[]) => void
  /**
   * What a typed or pasted text may be.
   *
   * true       A tag by itself, as `{ value: text }`. So it is anyway where nothing is suggested.
   * 'ifNoRow'  The same, after a look whether a row is called so. The beginning of one stays in the field when people go on.
   * false      Only the row that is called so. Any other text stands out in the field until people remove it, and nothing is
   *            saved before: it is never among the `tags`.
   */
  allowCustomValues?: boolean | 'ifNoRow'
  /** Suggests something before anyone types. */
  suggestsAtOnce?: boolean
  /**
   * A tag that fails it, or whose check fails, is marked `invalid`. A text says why: a tap on the tag shows it. What fails at
   * once isn't offered below the rows: where there are suggestions, each letter is checked, so that mustn't send anything.
   */
  checkTag?: CheckTag<Row>
  /** Stands below while a tag is `invalid`. */
  invalidText?: string
  maxTags?: number
  /** Adds a face or an icon to a tag. */
  chipProps?: (tag: Tag<Row>) => Pick<ChipProps, 'avatarProps' | 'iconProps'>
  placeholder?: string
  /** Heads the suggestions on a phone; the label does unless given. */
  mobileLabel?: string
  disabled?: boolean
  /** Only where people have a keyboard anyway, and it is what they came for. */
  autoFocus?: boolean
  id?: string
  'aria-label'?: string
}

/**
 * Several short things: tags, people, addresses. A pasted list is split at commas, semicolons and lines.
 *
 *     <TagInput label={t(…)} tags={people} onChange={setPeople} retrieveItemsAsync={findPeople} maxTags={8} />
 */
export function TagInput<Row extends SuggestionRow>(props: TagInputProps<Row>) {
  const { label, labelRequired, helper, hint, id, disabled = false, placeholder, 'aria-label': ariaLabel } = props
  const { translate } = useTranslations()
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const usesSheet = !isDesk && props.retrieveItemsAsync !== undefined
  const field = useRef<HTMLDivElement>(null)
  const input = useRef<HTMLInputElement>(null)

  const { edit, typed, isOpen, setIsOpen, type, leave, suggests, isUnanswered, forgetTyped, inputProps, listProps } =
    useTagInput(props, usesSheet)
  const isAsking = edit.waiting.length > 0
  useWaitingSave(!edit.isAllKnown || isAsking || typed.trim() !== '', {
    isAsking,
    forget() {
      edit.forgetUnsettled()
      forgetTyped()
    },
    show() {
      // Leaving the sheet looks it up again, as leaving the field does on a desk.
      if (usesSheet && typed && !edit.isFull) return setIsOpen(true)
      // A full one can't be opened on a phone: the last name has to go first.
      const controls = field.current?.querySelectorAll<HTMLElement>(':is(input, button):enabled') ?? []
      return [...controls].at(-1)?.focus()
    },
  })
  const problem = useProblem({ ...props, tags: edit.tags }, { overflows: edit.isFull && typed !== '', isUnanswered })
  const prompt = placeholder ?? translate('Add a tag')
  const shownPrompt = disabled || edit.isFull ? '' : prompt
  const chips = (
    <TagChips
      {...props}
      tags={edit.tags}
      waiting={edit.waiting}
      onDelete={(tag) => {
        edit.remove(tag)
        // On a phone that would bring up the keyboard.
        if (isDesk) input.current?.focus()
      }}
    />
  )

  return (
    <FieldFrame {...{ label, labelRequired, helper, hint, id, disabled }} isGroup={usesSheet} error={problem}>
      {(names) => (
        <FieldBox ref={field} className={styles.tags} disabled={disabled} isInvalid={Boolean(problem)}>
          {chips}
          {usesSheet ? (
            <>
              <button
                type="button"
                {...names}
                aria-labelledby={names['aria-labelledby'] && `${names['aria-labelledby']} ${names.id}`}
                aria-haspopup="dialog"
                disabled={disabled || edit.isFull}
                className={styles.opener}
                data-typed={typed || undefined}
                onClick={() => setIsOpen(true)}
              >
                {ariaLabel && <VisuallyHidden>{ariaLabel} </VisuallyHidden>}
                {typed || shownPrompt}
              </button>
              <SuggestionSheet
                isOpen={isOpen}
                onClose={leave}
                title={props.mobileLabel ?? label ?? ariaLabel ?? prompt}
                placeholder={prompt}
                setTyped={type}
                // The field lies behind the sheet, and people want to see what they have.
                idle={suggests ? undefined : <div className={styles.chosen}>{chips}</div>}
                {...{ typed, inputProps, listProps }}
              >
                <Button size="small" category="icon" onClick={leave}>
                  {translate('Done')}
                </Button>
              </SuggestionSheet>
            </>
          ) : (
            <>
              <input
                aria-label={ariaLabel}
                {...names}
                {...inputProps}
                ref={input}
                aria-invalid={Boolean(problem) || undefined}
                className={`${bareInput} ${styles.input}`}
                disabled={disabled}
                autoFocus={props.autoFocus}
                placeholder={shownPrompt}
                value={typed}
                onChange={(event) => type(event.target.value)}
                onFocus={() => setIsOpen(true)}
                onClick={() => setIsOpen(true)}
                onBlur={leave}
              />
              <SuggestionPanel
                isOpen={isOpen && suggests}
                onClose={() => setIsOpen(false)}
                triggerRef={field}
                listProps={listProps}
              />
            </>
          )}
        </FieldBox>
      )}
    </FieldFrame>
  )
}

type ChipsProps<Row extends SuggestionRow> = Pick<TagInputProps<Row>, 'tags' | 'chipProps' | 'disabled'> & {
  waiting: readonly string[]
  onDelete: (tag: Tag<Row>) => void
}

function TagChips<Row extends SuggestionRow>({ tags, chipProps, disabled, waiting, onDelete }: ChipsProps<Row>) {
  const { translate } = useTranslations()
  return (
    <>
      {tags.map((tag) => (
        <ExplainedChip
          key={`${tag.id} ${textOfRow(tag)}`}
          text={tag.tooltip}
          className={tag.invalid ? styles.invalid : ''}
          iconProps={tag.icon ? { path: tag.icon } : undefined}
          {...chipProps?.(tag)}
          isDisabled={disabled}
          deleteButtonA11yLabel={translate('Remove {{name}}', { name: textOfRow(tag) })}
          onDelete={tag.readOnly || disabled ? undefined : () => onDelete(tag)}
        >
          {textOfRow(tag)}
          {tag.invalid && <VisuallyHidden> {translate('(not known)')}</VisuallyHidden>}
        </ExplainedChip>
      ))}
      {waiting.map((text) => (
        <Chip key={text}>
          <span className={styles.waiting}>
            <Spinner a11ytext={translate('Checking')} /> {text}
          </span>
        </Chip>
      ))}
    </>
  )
}

/** What is typed, and what becomes of it. */
function useTagInput<Row extends SuggestionRow>(props: TagInputProps<Row>, usesSheet: boolean) {
  const { tags, retrieveItemsAsync, checkTag, onChange, maxTags = Infinity } = props
  const allowCustomValues = props.allowCustomValues ?? !retrieveItemsAsync
  const [typed, setTyped] = useState('')
  const [isOpen, setIsOpen] = useState(false)
  /** What couldn't be looked up and is in the field again. */
  const [unanswered, setUnanswered] = useState('')
  const onUnanswered = (texts: string[]) => {
    const text = [...texts, typed].filter(Boolean).join('; ')
    setTyped(text)
    setUnanswered(text)
  }
  const edit = useTags({ tags, onChange, retrieveItemsAsync, allowCustomValues, checkTag, maxTags, onUnanswered })

  /** What no longer fits in stays in the field. */
  const addTexts = (texts: string[], isLookedUp?: boolean) =>
    setTyped(edit.addTexts(texts, findRow, isLookedUp).join(', '))
  /** Whoever has found what they looked for wants to go on, and the list would lie over the way there. */
  const showWayOn = () => {
    if (!usesSheet) setIsOpen(false)
  }
  const addTyped = (text: string) => {
    addTexts([text])
    showWayOn()
  }
  const suggests = retrieveItemsAsync !== undefined && !edit.isFull && (props.suggestsAtOnce || typed.trim() !== '')
  const mayAddText = allowCustomValues && suggests && checkTag?.({ value: typed.trim() }) !== false
  const { findRow, inputProps, listProps } = useSuggestionList<Row>({
    ...props,
    retrieveItemsAsync: retrieveItemsAsync ?? nothing,
    typed,
    isOpen: isOpen && suggests,
    setIsOpen,
    isChosen: (row) => edit.find(row) !== undefined,
    onChoose(row) {
      const chosen = edit.find(row)
      if (!chosen) edit.add([row])
      else if (!chosen.readOnly) edit.remove(chosen)
      if (typed.trim()) showWayOn()
      setTyped('')
    },
    onChooseText: mayAddText ? addTyped : undefined,
  })

  const type = (text: string) => {
    setIsOpen(true)
    if (!allowCustomValues || !separator.test(text)) return setTyped(text)
    const pieces = splitList(text)
    const unfinished = pieces.pop() ?? ''
    setTyped([...edit.addTexts(pieces, findRow), unfinished].filter(Boolean).join(', '))
  }
  const leave = () => {
    setIsOpen(false)
    const text = typed.trim()
    const { rows = [], isLoading, hasFailed } = listProps.found
    const names = rows.flatMap((row) => (isHeading(row) ? [] : textOfRow(row)))
    // After a lost answer nobody knows that. What is lost twice counts as it was typed.
    const isAnswered = !isLoading && (!hasFailed || text === unanswered)
    const isNoRow = allowCustomValues === 'ifNoRow' && isAnswered && !names.some((name) => isSameText(name, text))
    const isBeginning = isNoRow && names.some((name) => isMeantBy({ name }, text))
    if (text && !isBeginning)
      addTexts(
        text.split(';').map((piece) => piece.trim()),
        isNoRow || undefined,
      )
  }
  const onPaste = (event: ClipboardEvent) => {
    const text = event.clipboardData.getData('text')
    if (!separator.test(text)) return
    event.preventDefault()
    addTexts(splitList(typed + text))
  }
  const onKeyDown = (event: KeyboardEvent) => {
    inputProps.onKeyDown(event)
    if (event.defaultPrevented || event.nativeEvent.isComposing) return
    if (event.key === 'Backspace' && typed === '') edit.removeLast()
    if (event.key === 'Enter' && typed.trim()) {
      event.preventDefault()
      if (allowCustomValues) addTyped(typed.trim())
      else leave()
    }
  }
  const suggestionProps = retrieveItemsAsync ? inputProps : { autoComplete: 'off' }
  return {
    edit,
    typed,
    isOpen,
    setIsOpen,
    type,
    leave,
    suggests,
    isUnanswered: typed !== '' && typed === unanswered,
    forgetTyped: () => setTyped(''),
    listProps,
    inputProps: { ...suggestionProps, onPaste, onKeyDown, readOnly: edit.isFull && typed === '' },
  }
}

function useProblem<Row extends SuggestionRow>(
  { error, tags, invalidText, maxTags = 0 }: TagInputProps<Row>,
  { overflows, isUnanswered }: { overflows: boolean; isUnanswered: boolean },
) {
  const { translate } = useTranslations()
  if (error) return error
  if (overflows) return translate('No more than {{number}} fit. Remove one first.', { number: maxTags })
  if (isUnanswered) return translate('This couldn’t be looked up. Check your connection, then try again.')
  if (!tags.some((tag) => tag.invalid)) return undefined
  return invalidText ?? translate('Something here isn’t known. Remove it, or try another.')
}

const nothing = () => Promise.resolve([])
