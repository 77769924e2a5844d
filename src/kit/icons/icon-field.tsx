import { useRef, useState } from 'react'
import { ListBox, ListBoxItem } from 'react-aria-components/ListBox'
import { mark } from '~/kit/fields/field.css'
import { FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { OpenerBox } from '~/kit/fields/opener-box'
import { SearchField } from '~/kit/fields/search-field'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useTranslations } from '~/kit/translations'
import { plainWords } from '~/platform/texts/plain-words'
import { findIcon, listIcons } from './class-name-icons'
import { Icon } from './icon'
import * as styles from './icon-field.css'

interface Props extends FieldTexts {
  /** A class name such as "icon-room". An empty text is no icon. */
  value: string
  onChange(className: string): void
  /** Shows a cross that takes the icon away. */
  clearable?: boolean
  disabled?: boolean
  'aria-label'?: string
}

/** One of the icons that records name. */
export function IconField({ value, onChange, clearable, disabled, 'aria-label': label, ...texts }: Props) {
  const { translate } = useTranslations()
  const field = useRef<HTMLDivElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const chosen = value ? findNamedIcon(value) : undefined
  const choose = (className: string) => {
    onChange(className)
    setIsOpen(false)
  }
  return (
    <FieldFrame {...texts} isGroup disabled={disabled}>
      {(names) => (
        <div ref={field}>
          <OpenerBox
            names={names}
            aria-label={label}
            text={value && (chosen?.label ?? value.replace('icon-', ''))}
            placeholder={translate('Choose')}
            start={value && <Icon path={value} className={mark} />}
            disabled={disabled}
            isInvalid={Boolean(texts.error)}
            onOpen={() => setIsOpen(true)}
            onClear={clearable && value ? () => onChange('') : undefined}
          />
          <FloatingPanel
            isOpen={isOpen}
            onClose={() => setIsOpen(false)}
            triggerRef={field}
            title={texts.label ?? label}
          >
            <IconList chosen={chosen?.value} onChoose={choose} />
          </FloatingPanel>
        </div>
      )}
    </FieldFrame>
  )
}

/** Several names stand for one icon. */
const findNamedIcon = (className: string) => listIcons().find(({ icon }) => icon === findIcon(className))

function IconList({ chosen, onChoose }: { chosen: string | undefined; onChoose(className: string): void }) {
  const { translate } = useTranslations()
  const [typed, setTyped] = useState('')
  const words = plainWords(typed).split(' ')
  const icons = listIcons().filter((icon) => words.every((word) => icon.words.includes(word)))
  return (
    <div className={styles.panel}>
      <SearchField value={typed} onChange={setTyped} autoFocus />
      <ListBox
        aria-label={translate('Icons')}
        layout="grid"
        selectionMode="single"
        selectedKeys={chosen ? [chosen] : []}
        // Nothing is selected after a press on the chosen one, which people take again.
        onSelectionChange={(keys) => onChoose(String([...keys][0] ?? chosen))}
        renderEmptyState={() => <p className={styles.nothing}>{translate('Nothing found')}</p>}
        className={styles.icons}
      >
        {icons.map(({ icon, value, label }) => (
          <ListBoxItem key={value} id={value} textValue={label} aria-label={label} className={styles.icon}>
            <span title={label}>
              <Icon path={icon} size={24} />
            </span>
          </ListBoxItem>
        ))}
      </ListBox>
    </div>
  )
}
