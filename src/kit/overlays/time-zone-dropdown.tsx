import { ChevronDown } from 'lucide-react'
import {
  type ButtonHTMLAttributes,
  type FocusEvent,
  type HTMLAttributes,
  type KeyboardEvent,
  type Ref,
  useId,
  useRef,
  useState,
} from 'react'
import { box, mark } from '~/kit/fields/field.css'
import { SearchField } from '~/kit/fields/search-field'
import { placeholder } from '~/kit/fields/select.css'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import { FloatingPanel } from './floating-panel'
import { MenuOption } from './menu-option'
import * as styles from './time-zone-dropdown.css'
import { useDropdown } from './use-dropdown'

export interface TimeZoneItem {
  label: string
  /** What `onTimeZoneChange` reports. */
  value: string
}

interface Props extends Omit<ButtonHTMLAttributes<HTMLButtonElement>, 'value' | 'children' | 'type'> {
  value?: string
  onTimeZoneChange(value: string): void
  timeZones?: readonly TimeZoneItem[]
}

/**
 * Chooses a time zone: <TimeZoneDropdown timeZones={timeZoneHelper.getStandardTimeZones()} … />
 *
 * The list opens with the focus, and Tab goes on to the next field.
 */
export function TimeZoneDropdown({ value, onTimeZoneChange, timeZones = none, className = '', ...button }: Props) {
  const { translate } = useTranslations()
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const listId = useId()
  const trigger = useRef<HTMLButtonElement>(null)
  const isFocusReturning = useRef(false)
  const [selected, setSelected] = useSelectedZone(timeZones, value)
  const [search, setSearch] = useState('')

  const choose = (zone: TimeZoneItem) => {
    setSelected(zone)
    close()
    onTimeZoneChange(zone.value)
  }
  const items = timeZones.filter((zone) => zone.label.toLowerCase().includes(search.toLowerCase()))
  const dropdown = useDropdown({
    items,
    selectedIndex: items.findIndex((zone) => zone.value === selected?.value),
    getText: (zone) => zone.label,
    onSelected: ({ item }) => choose(item),
  })
  const { isOpen, setIsOpen, currentIndex, handleKeyDown } = dropdown
  const close = () => {
    setIsOpen(false)
    setSearch('')
    // The sheet gives it back, which is no wish to open it again.
    isFocusReturning.current = !isDesk
  }

  const openOnFocus = ({ currentTarget }: FocusEvent) => {
    // A finger opens it with its click; before that the sheet would rise under it.
    const isByKeyboard = currentTarget.matches(':focus-visible')
    if (isByKeyboard && !isFocusReturning.current) {
      afterScrolling(() => setIsOpen(document.activeElement === currentTarget))
    }
    isFocusReturning.current = false
  }
  const closeOnBlur = ({ currentTarget }: FocusEvent) => {
    // Someone went to another window, and will be back.
    isFocusReturning.current ||= document.activeElement === currentTarget
    if (isDesk) setIsOpen(false)
  }
  const searchFor = (text: string) => {
    setSearch(text)
    dropdown.setCurrentIndex(0)
  }

  const activeDescendant = isOpen && currentIndex >= 0 ? `${listId}-${currentIndex}` : undefined
  const list = { id: listId, items, selected, dropdown, onChoose: choose }
  return (
    <>
      <button
        // An `id` is for a <label>.
        aria-label={button.id || button['aria-labelledby'] ? undefined : translate('Timezone')}
        {...button}
        ref={trigger}
        type="button"
        role="combobox"
        aria-haspopup="listbox"
        aria-expanded={isOpen}
        aria-controls={isOpen ? listId : undefined}
        aria-activedescendant={isDesk ? activeDescendant : undefined}
        className={`${box} ${className}`}
        onFocus={openOnFocus}
        onBlur={closeOnBlur}
        onClick={() => setIsOpen(true)}
        onKeyDown={handleKeyDown}
      >
        <span className={`${styles.value} ${selected ? '' : placeholder}`}>
          {selected?.label ?? translate('Timezone')}
        </span>
        <Icon path={ChevronDown} className={mark} />
      </button>
      <FloatingPanel
        isOpen={isOpen}
        onClose={close}
        triggerRef={trigger}
        title={translate('Timezone')}
        isNonModal={isDesk}
        matchTriggerWidth
      >
        {isDesk ? (
          <ZoneList {...list} />
        ) : (
          // The sheet has the focus, so its keys are heard here.
          <div className={styles.inSheet} onKeyDown={(event) => isForList(event) && handleKeyDown(event)}>
            <SearchField value={search} onChange={searchFor} className={styles.search} />
            <ZoneList {...list} ref={takeFocus} tabIndex={0} aria-activedescendant={activeDescendant} />
          </div>
        )}
      </FloatingPanel>
    </>
  )
}

/** The zone of the caller's `value`. With a value that isn't in the list, the last choice stays. */
function useSelectedZone(timeZones: readonly TimeZoneItem[], value: string | undefined) {
  const match = timeZones.find((zone) => zone.value === value)
  const [lastMatch, setLastMatch] = useState(match)
  const [selected, setSelected] = useState(match)
  if (match !== lastMatch) {
    setLastMatch(match)
    if (match) setSelected(match)
  }
  return [selected, setSelected] as const
}

interface ZoneListProps extends HTMLAttributes<HTMLDivElement> {
  id: string
  items: readonly TimeZoneItem[]
  selected: TimeZoneItem | undefined
  dropdown: ReturnType<typeof useDropdown<TimeZoneItem>>
  onChoose(zone: TimeZoneItem): void
  ref?: Ref<HTMLDivElement>
}

function ZoneList({ id, items, selected, dropdown, onChoose, ...attributes }: ZoneListProps) {
  const { translate } = useTranslations()
  const { currentIndex, isUsingKeyboard, handleMouseOver } = dropdown
  return (
    <>
      <div {...attributes} id={id} role="listbox" aria-label={translate('Timezone')} className={styles.list}>
        {items.map((zone, index) => (
          <MenuOption
            key={zone.label}
            id={`${id}-${index}`}
            isSelected={zone.value === selected?.value}
            isFocused={index === currentIndex}
            isHoverable={!isUsingKeyboard}
            onMouseMove={() => handleMouseOver(index)}
            onClick={() => onChoose(zone)}
          >
            {zone.label}
          </MenuOption>
        ))}
      </div>
      {items.length === 0 && <p className={styles.nothing}>{translate('Nothing found')}</p>}
    </>
  )
}

const none: readonly TimeZoneItem[] = []

/** The browser scrolls to what gets the focus, and scrolling closes a list. */
const afterScrolling = (action: () => void) => requestAnimationFrame(() => requestAnimationFrame(action))

const takeFocus = (element: HTMLElement | null) => element?.focus({ preventScroll: true })

/** In the search, most keys write. Escape is for the sheet. */
const isForList = ({ key, target }: KeyboardEvent) =>
  target instanceof HTMLInputElement ? ['ArrowDown', 'ArrowUp', 'Enter'].includes(key) : key !== 'Escape'
