import { CirclePlus } from 'lucide-react'
import type { Passport } from '~/data/passports/passport'
import { passportService } from '~/data/passports/passport-service'
import { ComboBox } from '~/kit/fields/combo-box'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { hint, icon as iconLook, words } from '~/kit/fields/list-entry.css'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { Icon } from '~/kit/icons/icon'
import { cutOff } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import { getPassportIcon } from './passport-icon'
import { type PassportChoice, type PassportModel, usePassport } from './use-passport'

export interface PassportOptions {
  placeholder?: string
  /** Whether the choice can be taken away again. On unless given. */
  allowEmptyValue?: boolean
  /** Whether the list begins with "Create a new passport". On unless given. */
  allowCreateNew?: boolean
  /** Applications that can be chosen, such as "microsoft-sharepoint". The others are listed, but greyed. */
  supportedTypes?: readonly string[]
  /** Leaves the others out. */
  supportedTypesOnly?: boolean
  /** Such as "conference": see `categoryMappings`. */
  categories?: readonly string[]
  /** Leaves out whatever can't be chosen. */
  hideDisabled?: boolean
  /** Answers what is wrong with a passport for whoever asks, or null. What fails isn't reported. */
  validationCallback?: (passport: Passport) => PromiseLike<string | null | undefined>
}

interface Props extends FieldTexts {
  /** An `id` is enough: the field reads the rest, and says so when the passport has stopped working. */
  model?: PassportModel | null
  onChange: (choice: PassportChoice) => void
  options?: PassportOptions
  disabled?: boolean
  id?: string
  'aria-label'?: string
}

/**
 * One of the organisation's sign-ins to applications elsewhere:
 *
 *     <PassportTypeahead label={t(…)} options={{ categories: ['conference'] }} model={passport} onChange={…} />
 */
export function PassportTypeahead({ model, onChange, options = {}, ...field }: Props) {
  const { placeholder, allowEmptyValue = true } = options
  const { passport, problem, isChecking, choose, create } = usePassport(model, onChange, options)
  const shown = passport ?? model
  return (
    <ComboBox<PassportPickerItem>
      {...field}
      hint={isChecking ? t('PASSPORTS.LABELS.CHECKING', 'One moment, it is being checked.') : field.hint}
      error={field.error ?? problem}
      placeholder={placeholder ?? t('PASSPORTS.LABELS.SELECT', 'Select a passport')}
      allowEmptyValue={allowEmptyValue}
      value={
        shown
          ? { value: shown.id, label: passport ? labelOf(passport) : (model?.name ?? (problem ? sayUnknown() : '…')) }
          : null
      }
      retrieveItemsAsync={(keywords) => findPassports(keywords, options)}
      renderItem={(item, typed) => <PassportRow item={item} typed={typed} />}
      renderStart={() => <Icon path={getPassportIcon(passport?.category)} className={iconLook} />}
      onChange={(item) => {
        if (item?.value === newPassport) create()
        else choose((item && 'passport' in item && item.passport) || null)
      }}
    />
  )
}

export interface PassportPickerItem extends SuggestionRow {
  /** The passport's id, or "new". */
  value: string
  label: string
  passport?: Passport
}

const newPassport = 'new'
const sayUnknown = () => t('PASSPORTS.LABELS.UNKNOWN', 'Unknown passport')

/** The newest of those that fit. Whoever misses one types its name. */
function findPassports(keywords: string, options: PassportOptions): PromiseLike<PassportPickerItem[]> {
  const { categories = [], supportedTypes = [], supportedTypesOnly, hideDisabled, allowCreateNew = true } = options
  const filters = [
    ...(categories.length > 0 ? [{ key: 'categoryTypes', value: categories.join() }] : []),
    ...(supportedTypesOnly && supportedTypes.length > 0
      ? [{ key: 'applicationNames', value: supportedTypes.join() }]
      : []),
  ]
  return passportService
    .getPassports({ start: 0, maxResults: 20, sortBy: '-createdAt', keywords: keywords || undefined, filters })
    .map(({ items }) => [
      ...(allowCreateNew ? [creationEntry()] : []),
      ...items
        .map((passport) => toItem(passport, supportedTypes))
        .filter(({ disabled }) => !(disabled && hideDisabled)),
    ])
}

const creationEntry = (): PassportPickerItem => ({
  value: newPassport,
  label: t('PASSPORTS.ACTIONS.CREATE', 'Create a new passport'),
  icon: CirclePlus,
})

const toItem = (passport: Passport, supportedTypes: readonly string[]): PassportPickerItem => ({
  value: passport.id,
  label: labelOf(passport),
  icon: getPassportIcon(passport.category),
  passport,
  disabled: !passport.isActive || !isSupported(passport, supportedTypes),
})

const isSupported = ({ applicationName }: Passport, supportedTypes: readonly string[]) =>
  supportedTypes.length === 0 || supportedTypes.includes(applicationName)

const labelOf = ({ name, accountName }: Passport) => `${name} (${accountName})`

function PassportRow({
  item: { label, icon, passport, disabled },
  typed,
}: {
  item: PassportPickerItem
  typed: string
}) {
  const note = !passport
    ? undefined
    : !disabled
      ? passport.applicationDisplayName
      : passport.isActive
        ? t('PASSPORTS.LABELS.NOT_SUPPORTED', '{{name}}, which doesn’t work here', {
            name: passport.applicationDisplayName,
          })
        : t('PASSPORTS.LABELS.INACTIVE', 'Not active anymore')
  return (
    <>
      {icon && <Icon path={icon} className={iconLook} />}
      <span className={words}>
        <bdi className={cutOff}>
          <MatchedText text={label} typed={typed} />
        </bdi>
        {note && <span className={`${hint} ${cutOff}`}>{note}</span>}
      </span>
    </>
  )
}
