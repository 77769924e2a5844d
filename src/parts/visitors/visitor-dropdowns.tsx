import { observer } from 'mobx-react-lite'
import { type ChoiceItem, eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { visitorChoices } from '~/data/visitors/visitor-choices'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { MultiSelect, Select } from '~/kit/fields/select'
import { t } from '~/platform/texts/texts'

interface SharedProps extends FieldTexts {
  disabled?: boolean
  id?: string
  'aria-label'?: string
}

interface SingleProps extends SharedProps {
  /** The key that is chosen. One that nobody can choose any more stays on show. */
  model: string | null | undefined
  options?: { includeAll?: boolean; placeholder?: string }
  onChange: (value: string) => void
}

interface MultipleProps extends SharedProps {
  model: readonly string[]
  /** With more choices than `maxDisplay` the field says only how many there are. */
  options?: { placeholder?: string; maxDisplay?: number }
  onChange: (values: string[]) => void
}

/** As what visitors come. */
export const VisitorTypesDropdown = observer(function VisitorTypesDropdown({
  model,
  options = {},
  ...field
}: SingleProps) {
  return (
    <KeyDropdown
      {...field}
      model={model}
      placeholder={options.placeholder ?? selectType()}
      items={visitorChoices.getVisitorTypesItems(options.includeAll)}
      nameOf={eaVisitorsTypesHelper.getLabelForVisitorType}
    />
  )
})

/** What visitors come for. */
export const VisitorPurposesDropdown = observer(function VisitorPurposesDropdown({
  model,
  options = {},
  ...field
}: SingleProps) {
  return (
    <KeyDropdown
      {...field}
      model={model}
      placeholder={
        options.placeholder ?? t('EMPLOYEEAPP.VISITORS.LABELS.SELECT_VISITOR_PURPOSE', 'Select what they come for')
      }
      items={visitorChoices.getVisitPurposesItems(options.includeAll)}
      nameOf={eaVisitorsTypesHelper.getLabelForVisitorPurpose}
    />
  )
})

/** How far visitors are with their visit. */
export const VisitorStatusDropdown = observer(function VisitorStatusDropdown({
  model,
  options = {},
  ...field
}: SingleProps) {
  return (
    <Select
      {...field}
      placeholder={options.placeholder ?? selectStatus()}
      options={visitorChoices.getVisitorStatusItems(options.includeAll)}
      value={model || null}
    />
  )
})

/** The same for several at once. */
export const VisitorStatusMultiselect = observer(function VisitorStatusMultiselect({
  model,
  options = {},
  ...field
}: MultipleProps) {
  return (
    <MultiSelect
      {...field}
      placeholder={options.placeholder ?? selectStatus()}
      maxDisplay={options.maxDisplay ?? 2}
      options={visitorChoices.getVisitorStatusItems()}
      value={model}
    />
  )
})

/** Whether visitors have said who they are. */
export const VisitorRegistrationStatusDropdown = observer(function VisitorRegistrationStatusDropdown({
  model,
  options = {},
  ...field
}: SingleProps) {
  return (
    <Select
      {...field}
      placeholder={options.placeholder}
      options={visitorChoices.getRegistrationStatusItems(options.includeAll)}
      value={model || null}
    />
  )
})

/** Several types. Those that aren't offered any more can stay chosen. */
export const VisitorTypesMultiselect = observer(function VisitorTypesMultiselect({
  model,
  options = {},
  ...field
}: MultipleProps) {
  const items = visitorChoices.getVisitorTypesItems()
  const former = model
    .filter((key) => !items.some(({ value }) => value === key))
    .map((key) => ({ value: key, label: eaVisitorsTypesHelper.getLabelForVisitorType(key) }))
  return (
    <MultiSelect
      {...field}
      placeholder={options.placeholder ?? selectType()}
      maxDisplay={options.maxDisplay ?? 2}
      options={[...former, ...items]}
      value={model}
    />
  )
})

const selectType = () => t('EMPLOYEEAPP.VISITORS.LABELS.SELECT_VISITOR_TYPE', 'Select visitor type')
const selectStatus = () => t('EMPLOYEEAPP.VISITORS.LABELS.SELECT_VISITOR_STATUS', 'Select visitor status')

interface KeyDropdownProps extends Omit<SingleProps, 'options'> {
  placeholder: string
  items: readonly ChoiceItem[]
  nameOf: (key: string) => string
}

/** Keys are compared without regard to case. */
function KeyDropdown({ model, items, nameOf, ...field }: KeyDropdownProps) {
  const chosen = items.find(({ value }) => value.toLowerCase() === model?.toLowerCase())
  const former = model && !chosen ? [{ value: model, label: nameOf(model), disabled: true }] : []
  return <Select {...field} options={[...former, ...items]} value={chosen?.value ?? (model || null)} />
}
