import { ChevronDown } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import { ClearButton } from './clear-button'
import { bareInput, boxButton } from './field.css'
import { FieldBox } from './field-box'
import { FieldFrame, type FieldNames, type FieldTexts } from './field-frame'
import { OpenerBox } from './opener-box'
import { useWaitingSave } from './saved-together'
import { SuggestionPanel } from './suggestion-panel'
import { SuggestionSheet } from './suggestion-sheet'
import { type SuggestionRow, type TypedValue, isSameText, keyOfRow, textOfRow } from './suggestions'
import { type SuggestionOptions, useSuggestionList } from './use-suggestion-list'

export interface ComboBoxProps<Row extends SuggestionRow> extends FieldTexts, SuggestionOptions<Row> {
  value: Row | TypedValue | null
  onChange: (value: Row | TypedValue | null) => void
  /** Shows a cross that chooses nothing. */
  allowEmptyValue?: boolean
  /** A text that matches no row counts too: it comes as `{ value: text }` without `id`. */
  allowCustomValues?: boolean
  /** Which texts can be ones, such as addresses: only they are offered below the rows. Others count when people go on. */
  isCustomValue?: (text: string) => boolean
  placeholder?: string
  /** Heads the list on a phone; the label does unless given. */
  mobileLabel?: string
  /** Stands before the chosen text: a face, or an icon. */
  renderStart?: (value: Row | TypedValue) => ReactNode
  disabled?: boolean
  /** People come to type here. Only where they can: a phone has a button in its place. */
  autoFocus?: boolean
  /** People have just asked to choose one: on a phone the search opens by itself, instead of one more button. */
  opensAtOnce?: boolean
  id?: string
  'aria-label'?: string
}

/**
 * One choice among many that a server finds while people type.
 *
 *     <ComboBox
 *       label={t(…)}
 *       value={building}
 *       onChange={setBuilding}
 *       retrieveItemsAsync={(text, page) => buildingService.find(text, page)}
 *     />
 */
export function ComboBox<Row extends SuggestionRow>(props: ComboBoxProps<Row>) {
  const { label, labelRequired, helper, hint, id, disabled } = props
  const { translate } = useTranslations()
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const Control = isDesk ? TypingControl : SheetControl
  const combo = useComboBox(props, !isDesk && props.opensAtOnce)
  const problem = combo.listProps.found.hasFailed
    ? translate('This couldn’t be looked up. Check your connection, then try again.')
    : translate('Something here isn’t known. Remove it, or try another.')
  const error = props.error || (combo.phase === 'unknown' && problem)
  return (
    <FieldFrame {...{ label, labelRequired, helper, hint, error, id, disabled }} isGroup={!isDesk}>
      {(names) => <Control {...props} error={error} names={names} combo={combo} />}
    </FieldFrame>
  )
}

type ControlProps<Row extends SuggestionRow> = ComboBoxProps<Row> & {
  names: FieldNames
  combo: ReturnType<typeof useComboBox<Row>>
}

/** From 668 px: people type in the field, and the list stands below it. */
function TypingControl<Row extends SuggestionRow>(props: ControlProps<Row>) {
  const { value, names, error, disabled = false, placeholder, renderStart, combo } = props
  const { translate } = useTranslations()
  const field = useRef<HTMLDivElement>(null)
  const input = useRef<HTMLInputElement>(null)
  const { typed, setTyped, phase, isOpen, setIsOpen, finish, giveUp, canClear, inputProps, listProps } = combo
  useWaitingSave(typed !== undefined, {
    isAsking: phase === 'left',
    forget: giveUp,
    show: () => input.current?.focus(),
  })

  const toggle = () => {
    input.current?.focus()
    setIsOpen(!isOpen)
  }
  return (
    <FieldBox ref={field} disabled={disabled} isInvalid={Boolean(error)}>
      {value && typed === undefined && renderStart?.(value)}
      <input
        aria-label={props['aria-label']}
        {...names}
        {...inputProps}
        ref={input}
        aria-invalid={Boolean(error) || undefined}
        className={bareInput}
        autoFocus={props.autoFocus}
        disabled={disabled}
        placeholder={placeholder ?? translate('Search')}
        value={typed ?? (value ? textOfRow(value) : '')}
        onChange={(event) => {
          setTyped(event.target.value)
          setIsOpen(true)
        }}
        onFocus={(event) => event.target.select()}
        onClick={() => setIsOpen(true)}
        onBlur={finish}
      />
      {canClear && <ClearButton onClear={() => props.onChange(null)} focusAfter={input} />}
      <button
        type="button"
        tabIndex={-1}
        disabled={disabled}
        className={boxButton}
        aria-label={translate('Show suggestions')}
        onMouseDown={(event) => event.preventDefault()}
        onClick={toggle}
      >
        <Icon path={ChevronDown} />
      </button>
      <SuggestionPanel isOpen={isOpen} onClose={() => setIsOpen(false)} triggerRef={field} listProps={listProps} />
    </FieldBox>
  )
}

/** On a phone the list would hide behind the keyboard, so the field opens a sheet with the search in it. */
function SheetControl<Row extends SuggestionRow>(props: ControlProps<Row>) {
  const { value, names, label, error, disabled, placeholder, mobileLabel, renderStart, combo } = props
  const { translate } = useTranslations()
  const { typed, setTyped, isOpen, setIsOpen, canClear, inputProps, listProps } = combo
  const search = placeholder ?? translate('Search')
  const open = () => {
    setTyped(undefined)
    setIsOpen(true)
  }
  return (
    <OpenerBox
      names={names}
      aria-label={props['aria-label']}
      text={value ? textOfRow(value) : undefined}
      placeholder={search}
      start={value && renderStart?.(value)}
      disabled={disabled}
      isInvalid={Boolean(error)}
      onOpen={open}
      onClear={canClear ? () => props.onChange(null) : undefined}
    >
      <SuggestionSheet
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        title={mobileLabel ?? label ?? props['aria-label'] ?? search}
        placeholder={search}
        {...{ typed, setTyped, inputProps, listProps }}
      />
    </OpenerBox>
  )
}

function useComboBox<Row extends SuggestionRow>(props: ComboBoxProps<Row>, isOpenAtFirst = false) {
  const { value, onChange, allowEmptyValue, allowCustomValues, isCustomValue = () => true } = props
  /** Missing while nobody types: then the field shows the chosen value. */
  const [typed, setTyped] = useState<string>()
  /**
   * "left": people went on before the rows came, and what they have typed counts once these are here. "unknown": nothing is
   * called so, or nobody could say.
   */
  const [phase, setPhase] = useState<'closed' | 'open' | 'left' | 'unknown'>(isOpenAtFirst ? 'open' : 'closed')
  const isOpen = phase === 'open'
  const isLeft = phase === 'left' || phase === 'unknown'
  const setIsOpen = (isOpen: boolean) => setPhase((before) => (isOpen ? 'open' : before === 'open' ? 'closed' : before))

  const giveUp = () => {
    setTyped(undefined)
    setPhase('closed')
  }
  const choose = (chosen: Row | TypedValue | null) => {
    giveUp()
    onChange(chosen)
  }
  /** Whether the text can be the value itself. */
  const isValue = allowCustomValues && isCustomValue(typed?.trim() ?? '')
  const { findRow, ...suggestions } = useSuggestionList<Row>({
    ...props,
    typed: typed ?? '',
    isOpen,
    isLeft,
    setIsOpen,
    isChosen: (row) => value !== null && keyOfRow(row) === keyOfRow(value),
    onChoose: choose,
    onChooseText: isValue ? (text) => choose({ value: text }) : undefined,
    onLoaded: () => isLeft && finish(),
  })
  const { found } = suggestions.listProps

  /** What is typed and not chosen counts as far as it may when people go on; else the value comes back. */
  const finish = () => {
    const text = typed?.trim()
    if (text === undefined || (value && isSameText(textOfRow(value), text))) return giveUp()
    if (text === '') return allowEmptyValue ? choose(null) : giveUp()
    const row = findRow(text)
    const isAnswered = !found.isLoading && !found.hasFailed
    if (row) choose(row)
    else if (allowCustomValues && (isValue || isAnswered)) choose({ value: text })
    // They have seen that nothing is called so.
    else if (isAnswered && isOpen) giveUp()
    else setPhase(found.isLoading ? 'left' : 'unknown')
  }
  const canClear = Boolean(allowEmptyValue && value && !props.disabled)
  return { typed, setTyped, phase, isOpen, setIsOpen, finish, giveUp, canClear, ...suggestions }
}
