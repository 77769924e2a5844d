import { ChevronDown } from 'lucide-react'
import { Button } from 'react-aria-components/Button'
import { Select as AriaSelect, type SelectProps as AriaProps, SelectValue } from 'react-aria-components/Select'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useTranslations } from '~/kit/translations'
import { box, mark } from './field.css'
import { FieldFrame, type FieldTexts } from './field-frame'
import type { FieldOption } from './field-option'
import { OptionList } from './option-list'
import { panel } from './list-entry.css'
import * as styles from './select.css'

interface SharedProps<Value extends string> extends FieldTexts {
  options: readonly FieldOption<Value>[]
  placeholder?: string
  disabled?: boolean
  /** Called when the list opens or closes. */
  onOpenChange?: (isOpen: boolean) => void
  className?: string
  id?: string
  'aria-label'?: string
}

export interface SelectProps<Value extends string> extends SharedProps<Value> {
  /** `null` while nothing is chosen. */
  value: Value | null
  onChange: (value: Value) => void
}

export interface MultiSelectProps<Value extends string> extends SharedProps<Value> {
  value: readonly Value[]
  /** Gets the chosen values in the order of the options. */
  onChange: (value: Value[]) => void
  /** With more choices the field says only how many there are. */
  maxDisplay?: number
}

/**
 * One of several choices.
 *
 *     <Select label={t(…)} options={[{ value: 'en', label: 'English' }, …]} value={language} onChange={setLanguage} />
 */
export function Select<Value extends string>({ value, onChange, ...shared }: SelectProps<Value>) {
  const { options } = shared
  const choose = (key: unknown) => {
    const option = options.find((option) => option.value === key)
    if (option) onChange(option.value)
  }
  const { icon, iconColor } = options.find((option) => option.value === value) ?? {}
  return <SelectField {...shared} selectionMode="single" value={value} onChange={choose} {...{ icon, iconColor }} />
}

/** Any number of several choices. */
export function MultiSelect<Value extends string>({
  value,
  onChange,
  maxDisplay = 3,
  ...shared
}: MultiSelectProps<Value>) {
  const { translate } = useTranslations()
  const { options } = shared
  const choose = (keys: readonly unknown[]) =>
    onChange(options.map((option) => option.value).filter((value) => keys.includes(value)))
  const summary = value.length > maxDisplay ? translate('{{number}} selected', { number: value.length }) : undefined
  return <SelectField {...shared} selectionMode="multiple" value={[...value]} onChange={choose} summary={summary} />
}

interface SelectFieldProps<Mode extends 'single' | 'multiple'>
  extends SharedProps<string>, Pick<AriaProps<object, Mode>, 'selectionMode' | 'value' | 'onChange'> {
  icon?: IconShape
  iconColor?: string
  /** Takes the place of the chosen labels. */
  summary?: string
}

function SelectField<Mode extends 'single' | 'multiple'>({
  options,
  placeholder,
  disabled = false,
  className = '',
  id,
  icon,
  iconColor,
  summary,
  label,
  labelRequired,
  helper,
  hint,
  error,
  ...select
}: SelectFieldProps<Mode>) {
  const { translate } = useTranslations()
  const prompt = placeholder ?? translate('Choose')
  return (
    <FieldFrame {...{ label, labelRequired, helper, hint, error, id, disabled, className }} isGroup>
      {(names) => (
        <AriaSelect {...select} {...names} placeholder={prompt} isDisabled={disabled} isInvalid={Boolean(error)}>
          <Button className={box} data-invalid={Boolean(error) || undefined}>
            {icon && <Icon path={icon} strokeColor={iconColor} className={mark} />}
            <SelectValue className={styles.value}>
              {({ isPlaceholder, selectedText }) =>
                isPlaceholder ? <span className={styles.placeholder}>{prompt}</span> : (summary ?? selectedText)
              }
            </SelectValue>
            <Icon path={ChevronDown} className={mark} />
          </Button>
          <FloatingPanel title={label ?? select['aria-label']} matchTriggerWidth className={panel}>
            <OptionList options={options} />
          </FloatingPanel>
        </AriaSelect>
      )}
    </FieldFrame>
  )
}
