import { CircleMinus, CirclePlus, Plus, Trash2 } from 'lucide-react'
import { useRef } from 'react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Icon } from '~/kit/icons/icon'
import { soft, text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './rule-list.css'

interface ListedRule {
  label: string
  isIncluding: boolean
  /** It can only be removed. */
  isFixed?: boolean
}

interface Props {
  rules: readonly ListedRule[]
  /** Stands there while there are no rules. */
  placeholder: string
  onAdd: () => void
  onEdit: (place: number) => void
  onDelete: (place: number) => void
  isDisabled?: boolean
}

/** Rules that include and exclude, each to change or to remove. */
export function RuleList({ rules, placeholder, onAdd, onEdit, onDelete, isDisabled }: Props) {
  const addButton = useRef<HTMLElement>(null)
  const remove = (place: number) => {
    // The focus stays at the same place of the list, unless nothing comes after it.
    if (place === rules.length - 1) addButton.current?.focus()
    onDelete(place)
  }
  return (
    <div className={styles.rules}>
      {rules.length > 0 ? (
        <ul className={styles.list}>
          {rules.map((rule, place) => (
            // Rules have no ids, and the focus stays only with a row that stays.
            <li key={place} className={styles.rule}>
              <RuleRow rule={rule} onClick={() => onEdit(place)} />
              <IconButton
                icon={Trash2}
                category="iconNeutral"
                size="small"
                disabled={isDisabled}
                iconA11yMessage={t('TARGETS.ACTIONS.REMOVE_RULE', 'Remove the rule “{{rule}}”', { rule: rule.label })}
                onClick={() => remove(place)}
              />
            </li>
          ))}
        </ul>
      ) : (
        <p className={soft}>{placeholder}</p>
      )}
      <Button ref={addButton} category="secondary" size="small" icon={Plus} disabled={isDisabled} onClick={onAdd}>
        {t('TARGETS.LABELS.ADD_RULE', 'Add rule')}
      </Button>
    </div>
  )
}

function RuleRow({ rule: { label, isIncluding, isFixed }, onClick }: { rule: ListedRule; onClick: () => void }) {
  const content = (
    <>
      <Icon
        path={isIncluding ? CirclePlus : CircleMinus}
        className={isIncluding ? styles.including : styles.excluding}
      />
      <span className={styles.words}>
        <b>{label}</b>
        {isFixed && (
          <span className={`${text.bodySm} ${soft}`}>
            {t('TARGETS.LABELS.MADE_ELSEWHERE', 'Made elsewhere. Here it can only be removed.')}
          </span>
        )}
      </span>
    </>
  )
  if (isFixed) return <div className={styles.content}>{content}</div>
  return (
    <button type="button" className={`${styles.content} ${styles.editable}`} onClick={onClick}>
      {content}
    </button>
  )
}
