import type { Visitor } from '~/data/visitors/visitor'
import { visitorClient } from '~/data/visitors/visitor-client'
import { visitorConfiguration } from '~/data/visitors/visitor-configuration'
import type { ChosenVisitor } from '~/data/visitors/visitor-lookup'
import { ComboBox, type ComboBoxProps } from '~/kit/fields/combo-box'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { hint, words } from '~/kit/fields/list-entry.css'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { RowRange, SuggestionRow } from '~/kit/fields/suggestions'
import { useNamedRow } from '~/kit/fields/use-named-row'
import { Avatar } from '~/kit/media/avatar'
import { grow, row } from '~/kit/styles/arranging.css'
import { cutOff } from '~/kit/styles/text.css'
import { criteriaHelper } from '~/platform/requests/criteria'
import { joinName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { validateEmail } from '~/platform/texts/typed-texts'

type VisitorRow = SuggestionRow & Partial<Visitor>

interface Props
  extends
    FieldTexts,
    Pick<ComboBoxProps<VisitorRow>, 'allowEmptyValue' | 'allowCustomValues' | 'disabled' | 'autoFocus' | 'id'> {
  /** Somebody from the directory, of whom an `id` is enough, or an address that was typed. */
  value: (Partial<Visitor> & { value?: string }) | null | undefined
  /** What was typed comes as `{ value: text }`; `visitorsHelper.populateAttendeeFromDirectory` takes both. */
  onChange: (visitor: ChosenVisitor | null) => void
  /** false: only those whom the signed-in person has invited. Where hosts keep their visitors to themselves it is so anyway. */
  includeUninvited?: boolean
  placeholder?: string
  'aria-label'?: string
}

/** One visitor: whoever has come before, or a new one by their address. */
export function VisitorField({
  value,
  onChange,
  placeholder,
  allowCustomValues = true,
  includeUninvited = true,
  ...field
}: Props) {
  const visitor = useNamedRow<VisitorRow>(value ? asRow(value) : null, findVisitor)
  return (
    <ComboBox<VisitorRow>
      {...field}
      allowCustomValues={allowCustomValues}
      isCustomValue={validateEmail}
      placeholder={placeholder ?? t('EMPLOYEEAPP.VISITORS.LABELS.NAME_OR_ADDRESS', 'Name or email address')}
      value={visitor}
      onChange={(chosen) => onChange(chosen && asChoice(chosen))}
      emptyText={(typed) =>
        allowCustomValues && !validateEmail(typed)
          ? t(
              'EMPLOYEEAPP.VISITORS.LABELS.NOBODY_FOUND',
              'Nobody found. To invite somebody new, type their email address.',
            )
          : undefined
      }
      retrieveItemsAsync={(keywords, page) => findVisitors(keywords, page, includeUninvited)}
      renderItem={renderVisitor}
      renderStart={(chosen) => <Avatar url={facesOf(chosen)} text={chosen.name ?? ''} size={24} isDecorative />}
    />
  )
}

/** Whoever was blotted out can't be invited again. */
const findVisitors = (keywords: string, { start }: RowRange, includeUninvited: boolean) =>
  visitorClient
    .getVisitors(
      criteriaHelper.withFilters(
        { keywords, start, limit: 10, sortBy: 'fullName' },
        { includeUninvited: (includeUninvited && !visitorConfiguration.isFeatureHostPrivacyEnabled()) || undefined },
      ),
    )
    .map(({ items, size }) => ({ items: items.filter(({ isObfuscated }) => !isObfuscated).map(asRow), size }))

const findVisitor = (id: string) =>
  visitorClient.getVisitor(id).map((visitor) => (visitor ? asRow(visitor) : undefined))

const asRow = (visitor: Partial<Visitor> & { value?: string }): VisitorRow => {
  const { fullName, email, value } = visitor
  return { ...visitor, name: fullName || joinName(visitor) || email || value }
}

const asChoice = (chosen: VisitorRow): ChosenVisitor => (isWhole(chosen) ? chosen : { value: chosen.value })

const isWhole = (chosen: VisitorRow): chosen is SuggestionRow & Visitor => chosen.id !== undefined

const facesOf = (chosen: VisitorRow) => ('thumbnail' in chosen ? chosen.thumbnail : undefined)

const renderVisitor = ({ name = '', email, thumbnail }: VisitorRow, typed: string) => (
  <span className={`${row} ${grow}`}>
    <Avatar url={thumbnail} text={name} size={28} isDecorative />
    <span className={words}>
      <span className={cutOff} dir="auto">
        <MatchedText text={name} typed={typed} />
      </span>
      {email !== name && <span className={`${hint} ${cutOff}`}>{email}</span>}
    </span>
  </span>
)
