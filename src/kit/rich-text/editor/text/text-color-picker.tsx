/*
 * Offers a list of colours for the selected words or for what is typed next, and shows the present
 * one on its button. The keyboard path goes through useDropdown and the mouse path through the
 * options' own clicks; both end in pick, which reads the editor state afresh. The focus stays out
 * of the list: the button prevents the default of mousedown, so a click doesn't take the focus
 * from the text, and it points to the active option by id.
 */
import { ChevronDown } from 'lucide-react'
import { useId, useRef } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useDropdown } from '~/kit/overlays/use-dropdown'
import { useTranslations } from '~/kit/translations'
import { textColors } from '../../text-colors.css'
import { useEditor, useEditorState } from '../editor-context'
import { type TextColor, colorNow, pickColor } from './formats'
import * as styles from './tools.css'

/**
 * The order counts: the place of an entry here is the index that useDropdown works with, and also
 * the end of the option's id, to which aria-activedescendant refers. "none" has index 0.
 */
const entries = ['none', ...(Object.keys(textColors) as TextColor[])] as const

/** Twelve colours for words or the ground behind them, and black. */
export function TextColorPicker() {
  const { translate } = useTranslations()
  const { getEditorState, setEditorState } = useEditor()
  // Follows the caret, so the swatch on the button and the selected option change as somebody
  // moves through the text.
  const current = useEditorState(colorNow)
  const trigger = useRef<HTMLButtonElement>(null)
  const listId = useId()
  const names = nameColors(translate)
  const pick = (entry: TextColor | 'none') => setEditorState(pickColor(getEditorState(), entry))
  // A colour that isn't among the entries would give -1, that is, no selected option.
  const { isOpen, setIsOpen, currentIndex, handleKeyDown } = useDropdown({
    items: entries,
    selectedIndex: entries.indexOf(current),
    onSelected: ({ item }) => pick(item),
  })
  return (
    <>
      <button
        ref={trigger}
        type="button"
        role="combobox"
        aria-label="color-picker"
        aria-haspopup="listbox"
        aria-expanded={isOpen}
        aria-controls={isOpen ? listId : undefined}
        aria-activedescendant={isOpen && currentIndex >= 0 ? `${listId}-${currentIndex}` : undefined}
        data-rare
        className={`${styles.tool} ${styles.colorTool}`}
        onMouseDown={(event) => event.preventDefault()}
        onClick={() => setIsOpen(!isOpen)}
        onKeyDown={handleKeyDown}
        onBlur={() => setIsOpen(false)}
      >
        <span aria-hidden className={`${styles.swatch} ${lookOf(current)}`}>
          A
        </span>
        <Icon path={ChevronDown} size={16} />
      </button>
      <FloatingPanel
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        triggerRef={trigger}
        isNonModal
        side="top"
        align="center"
        gap={16}
      >
        <div id={listId} role="listbox" aria-label={translate('Color')} className={styles.colorList}>
          {entries.map((entry, index) => (
            <div
              key={entry}
              id={`${listId}-${index}`}
              role="option"
              aria-selected={entry === current}
              data-active={index === currentIndex || undefined}
              className={styles.color}
              onClick={() => {
                // The list closes here because this click doesn't pass through useDropdown, whose
                // onSelected merely picks.
                setIsOpen(false)
                pick(entry)
              }}
            >
              <span aria-hidden className={`${styles.swatch} ${lookOf(entry)}`}>
                Ab
              </span>
              <VisuallyHidden>{names[entry]}</VisuallyHidden>
            </div>
          ))}
        </div>
      </FloatingPanel>
    </>
  )
}

/**
 * "none" has no class in textColors, so its swatch keeps the plain look of the text.
 */
const lookOf = (color: TextColor | 'none') => (color === 'none' ? '' : textColors[color])

/**
 * The Record type demands a name for each colour, so a key added to textColors doesn't compile
 * until it is named here. As this is a function of translate, the names are made anew with each
 * rendering. They are read out to those who can't see the swatches.
 */
const nameColors = (translate: (text: string) => string): Record<TextColor | 'none', string> => ({
  none: translate('Black'),
  textColor1: translate('Ochre'),
  textColor2: translate('Red'),
  textColor3: translate('Blue'),
  textColor4: translate('Green'),
  textColor5: translate('Brown'),
  textColor6: translate('Purple'),
  highlight1: translate('On yellow'),
  highlight2: translate('On red'),
  highlight3: translate('On blue'),
  highlight4: translate('On green'),
  highlight5: translate('On brown'),
  highlight6: translate('On purple'),
})
