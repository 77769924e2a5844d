import { Delete } from 'lucide-react'
import { type MouseEvent, type ReactNode, type RefObject, useState } from 'react'
import { Icon } from '~/kit/icons/icon'
import * as styles from './reception.css'

const letters = ['qwertyuiop', 'asdfghjkl', 'zxcvbnm']
const digits = ['1234567890', '+!#$%&*=?', "'/^`{|}~"]

interface Props {
  field: RefObject<HTMLInputElement | null>
  onChange(text: string): void
}

/** Keys for an address. They write where the cursor stands, and the field keeps the focus. */
export function KioskKeyboard({ field, onChange }: Props) {
  const [hasDigits, setHasDigits] = useState(false)
  const [first = '', second = '', third = ''] = hasDigits ? digits : letters

  function write(text: string): void {
    const input = field.current
    if (!input) return
    const { selectionStart, selectionEnd, value } = input
    const from = selectionStart ?? value.length
    const to = selectionEnd ?? value.length
    // Without a letter it deletes.
    input.setRangeText(text, text || from < to ? from : Math.max(0, from - 1), to, 'end')
    onChange(input.value)
  }
  const keys = (row: string) =>
    [...row].map((letter) => (
      <Key key={letter} onPress={() => write(letter)}>
        {letter}
      </Key>
    ))

  return (
    <div className={styles.keys} role="group" aria-label="Keys">
      <div className={styles.keyRow}>{keys(first)}</div>
      <div className={styles.keyRow}>{keys(second)}</div>
      <div className={styles.keyRow}>
        <Key isWide onPress={() => setHasDigits(!hasDigits)}>
          {hasDigits ? 'abc' : '123'}
        </Key>
        {keys(third)}
        <Key isWide label="Delete" onPress={() => write('')}>
          <Icon path={Delete} size={32} />
        </Key>
      </div>
      <div className={`${styles.keyRow} ${styles.lastRow}`}>{keys('@.-_')}</div>
    </div>
  )
}

interface KeyProps {
  label?: string
  isWide?: boolean
  onPress(): void
  children: ReactNode
}

/** Whoever has real keys needn't pass all of these on the way to the button. */
const Key = ({ label, isWide = false, onPress, children }: KeyProps) => (
  <button
    type="button"
    tabIndex={-1}
    className={isWide ? styles.wideKey : styles.key}
    aria-label={label}
    onMouseDown={keepFocus}
    onClick={onPress}
  >
    {children}
  </button>
)

const keepFocus = (event: MouseEvent) => event.preventDefault()
