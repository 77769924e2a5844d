import { GripVertical, Plus, X } from 'lucide-react'
import { type KeyboardEvent, type PointerEvent, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { keyNames } from '~/kit/layout/key-names'
import { followPointer } from '~/kit/lists/drag/drag-row'
import { useTranslations } from '~/kit/translations'
import { Checkbox } from './checkbox'
import * as marks from './choice-mark.css'
import * as styles from './choice-list-editor.css'
import { boxButton } from './field.css'
import { FieldFrame, type FieldTexts } from './field-frame'
import { Input } from './input'

export interface EditedChoice {
  value: string
}

export interface ChoiceListEditorProps<Choice extends EditedChoice> extends FieldTexts {
  /** How the choices will look in the form. */
  type: 'dropdown' | 'radio' | 'checkbox'
  choices: readonly Choice[]
  onChange: (choices: (Choice | EditedChoice)[]) => void
  allowCustomValue?: boolean
  /** Offers to take an answer in people's own words too. */
  onAllowCustomValueChange?: (isAllowed: boolean) => void
  disabled?: boolean
}

/** The choices of a question: to add, reword, order and remove. */
export function ChoiceListEditor<Choice extends EditedChoice>({
  type,
  choices,
  onChange,
  allowCustomValue = false,
  onAllowCustomValueChange,
  disabled = false,
  ...texts
}: ChoiceListEditorProps<Choice>) {
  const { translate } = useTranslations()
  const list = useRef<HTMLOListElement>(null)
  const [drop, setDrop] = useState<{ from: number; to: number }>()
  const repeated = choices.find(({ value }, index) => value && choices.findIndex((one) => one.value === value) < index)
  const repeats = repeated && translate('“{{choice}}” is there twice.', { choice: repeated.value })

  /** After the list has been drawn with its change. */
  const focus = (selector: 'input' | '[data-handle]', index: number) =>
    requestAnimationFrame(() => list.current?.querySelectorAll<HTMLElement>(selector)[index]?.focus())

  const add = (index = choices.length) => {
    onChange(choices.toSpliced(index, 0, { value: '' } as Choice))
    focus('input', index)
  }
  const remove = (index: number) => {
    onChange(choices.toSpliced(index, 1))
    focus('input', Math.min(index, choices.length - 2))
  }
  const move = (from: number, to: number) => {
    const moved = choices[from]
    if (!moved || to < 0 || to >= choices.length || from === to) return
    onChange(choices.toSpliced(from, 1).toSpliced(to, 0, moved))
    focus('[data-handle]', to)
  }
  const drag = (event: PointerEvent<HTMLElement>, from: number) => {
    if (event.button !== 0) return
    let to = from
    followPointer(event, from, {
      onMove(place) {
        if (place === to) return
        to = place
        setDrop({ from, to })
      },
      onDrop() {
        setDrop(undefined)
        move(from, to)
      },
      onCancel: () => setDrop(undefined),
    })
  }

  return (
    <FieldFrame {...texts} error={texts.error ?? repeats} isGroup disabled={disabled}>
      {(names) => (
        <div role="group" {...names} className={styles.editor}>
          <ol ref={list} className={styles.list}>
            {choices.map((choice, index) => (
              // Choices have no id, and their text changes while it is typed.
              <li key={index} data-item={index} className={`${styles.row} ${dropMark(drop, index)}`}>
                <MoveHandle
                  name={choice.value || String(index + 1)}
                  disabled={disabled}
                  onPointerDown={(event) => drag(event, index)}
                  onMove={(step) => move(index, index + step)}
                />
                {type === 'dropdown' ? (
                  <span className={styles.number}>{index + 1}</span>
                ) : (
                  <span aria-hidden className={`${marks.mark} ${type === 'radio' ? marks.round : ''}`} />
                )}
                <Input
                  className={styles.text}
                  aria-label={translate('Choice {{number}}', { number: index + 1 })}
                  placeholder={translate('Choice {{number}}', { number: index + 1 })}
                  value={choice.value}
                  disabled={disabled}
                  onChange={({ target }) => onChange(choices.with(index, { ...choice, value: target.value }))}
                  onKeyDown={(event) => {
                    if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
                    event.preventDefault()
                    add(index + 1)
                  }}
                />
                <button
                  type="button"
                  className={boxButton}
                  disabled={disabled}
                  aria-label={translate('Remove {{name}}', { name: choice.value || index + 1 })}
                  onClick={() => remove(index)}
                >
                  <Icon path={X} />
                </button>
              </li>
            ))}
          </ol>
          <Button size="small" category="secondary" icon={Plus} disabled={disabled} onClick={() => add()}>
            {translate('Add a choice')}
          </Button>
          {onAllowCustomValueChange && (
            <Checkbox
              label={translate('People may write an answer of their own')}
              checked={allowCustomValue}
              disabled={disabled}
              onChange={() => onAllowCustomValueChange(!allowCustomValue)}
            />
          )}
        </div>
      )}
    </FieldFrame>
  )
}

interface HandleProps {
  name: string
  disabled: boolean
  onPointerDown: (event: PointerEvent<HTMLElement>) => void
  onMove: (step: 1 | -1) => void
}

function MoveHandle({ name, disabled, onPointerDown, onMove }: HandleProps) {
  const { translate } = useTranslations()
  const moveByKey = (event: KeyboardEvent) => {
    if (event.code !== keyNames.up && event.code !== keyNames.down) return
    event.preventDefault()
    onMove(event.code === keyNames.up ? -1 : 1)
  }
  return (
    <button
      type="button"
      data-handle
      className={styles.handle}
      disabled={disabled}
      aria-label={translate('Move {{name}} with the arrow keys', { name })}
      onPointerDown={onPointerDown}
      onKeyDown={moveByKey}
    >
      <Icon path={GripVertical} />
    </button>
  )
}

function dropMark(aim: { from: number; to: number } | undefined, index: number): string {
  if (aim?.to !== index || aim.from === index) return ''
  return aim.to < aim.from ? styles.dropAbove : styles.dropBelow
}
