import { Search } from 'lucide-react'
import { type RefObject, useRef } from 'react'
import { Icon } from '~/kit/icons/icon'
import { ClearButton } from './clear-button'
import { bareInput, mark } from './field.css'
import { FieldBox } from './field-box'
import { round } from './search-field.css'
import { SuggestionPanel } from './suggestion-panel'
import type { SuggestionRow, SuggestionTiming } from './suggestions'
import { type SuggestionOptions, useSuggestionList } from './use-suggestion-list'

interface Props<Row extends SuggestionRow> extends SuggestionOptions<Row>, Pick<SuggestionTiming, 'pause'> {
  value: string
  onChange: (text: string) => void
  isOpen: boolean
  setIsOpen: (isOpen: boolean) => void
  onChoose: (row: Row) => void
  /** On Enter, unless people have gone to a suggestion. Without it, Enter takes what they most likely mean. */
  onSubmit?: () => void
  /** On the cross, which empties the field. */
  onClear?: () => void
  label: string
  placeholder?: string
  /** The <input>. */
  inputRef: RefObject<HTMLInputElement | null>
}

/** The round search field, with what can be found below it while people type. */
export function SuggestingSearchField<Row extends SuggestionRow>({
  value,
  onChange,
  isOpen,
  setIsOpen,
  onClear = () => onChange(''),
  label,
  placeholder,
  inputRef,
  ...suggestions
}: Props<Row>) {
  const field = useRef<HTMLDivElement>(null)
  const { inputProps, listProps } = useSuggestionList<Row>({
    ...suggestions,
    typed: value,
    isOpen,
    setIsOpen,
    isChosen: () => false,
    hidesEarlier: true,
  })
  return (
    <FieldBox ref={field} role="search" className={round}>
      <Icon path={Search} className={mark} />
      <input
        {...inputProps}
        ref={inputRef}
        type="search"
        enterKeyHint="search"
        aria-label={label}
        placeholder={placeholder}
        className={bareInput}
        value={value}
        onChange={(event) => {
          onChange(event.target.value)
          setIsOpen(true)
        }}
        onClick={() => setIsOpen(true)}
        onBlur={() => setIsOpen(false)}
      />
      {value && <ClearButton onClear={onClear} focusAfter={inputRef} />}
      <SuggestionPanel
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        triggerRef={field}
        listProps={listProps}
        fillsPhone
      />
    </FieldBox>
  )
}
