import { Check } from 'lucide-react'
import { Header, ListBox, ListBoxItem, type ListBoxProps, ListBoxSection } from 'react-aria-components/ListBox'
import { Icon } from '~/kit/icons/icon'
import type { FieldOption } from './field-option'
import * as styles from './list-entry.css'

interface Props extends Pick<
  ListBoxProps<object>,
  'selectionMode' | 'disallowEmptySelection' | 'selectedKeys' | 'onSelectionChange' | 'escapeKeyBehavior' | 'autoFocus'
> {
  options: readonly FieldOption[]
  'aria-label'?: string
}

/** The list that `Select` and `TimeField` open; also for a panel of its own. A Select tells it what is chosen. */
export function OptionList({ options, ...list }: Props) {
  const groups = [...new Set(options.map(({ group }) => group))]
  return (
    <ListBox {...list} className={styles.list}>
      {groups.map((group) => {
        const entries = options.filter((option) => option.group === group).map(renderOption)
        if (!group) return entries
        return (
          <ListBoxSection key={group}>
            <Header className={styles.heading}>{group}</Header>
            {entries}
          </ListBoxSection>
        )
      })}
    </ListBox>
  )
}

const renderOption = (option: FieldOption) => (
  <ListBoxItem
    key={option.value}
    id={option.value}
    textValue={option.label}
    isDisabled={option.disabled}
    className={styles.entry}
  >
    {({ isSelected }) => (
      <>
        {option.icon && <Icon path={option.icon} strokeColor={option.iconColor} className={styles.icon} />}
        <span className={styles.words}>
          {option.label}
          {option.hint && <span className={styles.hint}>{option.hint}</span>}
        </span>
        {isSelected && <Icon path={Check} className={styles.tick} />}
      </>
    )}
  </ListBoxItem>
)
