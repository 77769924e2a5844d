import { Plus, X } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { RowHandle, useRowMoves } from '~/kit/lists/drag/row-moves'
import { useTranslations } from '~/kit/translations'
import { Checkbox } from './checkbox'
import * as marks from './choice-mark.css'
import * as styles from './choice-list-editor.css'
import { boxButton } from './field.css'
import { FieldFrame, type FieldTexts } from './field-frame'
import { Input } from './input'
import { findRepeatedChoice } from './repeated-choice'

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
  const moves = useRowMoves<HTMLOListElement>(choices.length, (from, to) => {
    const moved = choices[from]
    if (moved) onChange(choices.toSpliced(from, 1).toSpliced(to, 0, moved))
  })
  const repeated = findRepeatedChoice(choices)
  const repeats = repeated && translate('“{{choice}}” is there twice.', { choice: repeated.value })

  /** After the list has been drawn with its change. */
  const focusText = (index: number) =>
    requestAnimationFrame(() => moves.list.current?.querySelectorAll<HTMLElement>('input')[index]?.focus())

  const add = (index = choices.length) => {
    onChange(choices.toSpliced(index, 0, { value: '' } as Choice))
    focusText(index)
  }
  const remove = (index: number) => {
    onChange(choices.toSpliced(index, 1))
    focusText(Math.min(index, choices.length - 2))
  }

  return (
    <FieldFrame {...texts} error={texts.error ?? repeats} isGroup disabled={disabled}>
      {(names) => (
        <div role="group" {...names} className={styles.editor}>
          <ol ref={moves.list} className={styles.list}>
            {choices.map((choice, index) => (
              // Choices have no id, and their text changes while it is typed.
              <li key={index} {...moves.rowProps(index)} className={`${styles.row} ${moves.rowProps(index).className}`}>
                <RowHandle name={choice.value || String(index + 1)} disabled={disabled} {...moves.handleProps(index)} />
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
