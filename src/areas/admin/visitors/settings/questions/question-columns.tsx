import { MapPin } from 'lucide-react'
import { translateInputType } from '~/data/forms/labels'
import type { VisitorConfig, VisitorQuestion } from '~/data/visitors/visitor-settings'
import { Icon } from '~/kit/icons/icon'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { MenuEntry, MenuGroup } from '~/kit/overlays/menu-entries'
import { FirstOfSeveral } from '~/parts/records/first-of-several'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'

export interface QuestionRow {
  id: string
  name: string
  question: VisitorQuestion
  /** Everybody is asked them, before all others. */
  isFixed: boolean
  rowClass?: string
  _ActionMenu: readonly MenuGroup[]
  onItemClick?: () => void
}

export function toQuestionRow(
  question: VisitorQuestion,
  configuration: VisitorConfig,
  open: (question: VisitorQuestion) => void,
): QuestionRow {
  const { id, displayName = '', isSystemField = false } = question
  const row = { id, name: displayName, question, isFixed: isSystemField }
  if (isSystemField) {
    return { ...row, rowClass: 'read-only-row', _ActionMenu: [{ items: getSystemMenu(id, configuration) }] }
  }
  const items = [editAction(), deleteAction()]
  return { ...row, _ActionMenu: [{ items }], onItemClick: () => open(question) }
}

/** Nobody comes without a name. Whether an address is needed, only newer servers let people say. */
function getSystemMenu(id: string, configuration: VisitorConfig): MenuEntry[] {
  const { isVisitorPhotoRequired = false, isVisitorEmailRequired } = configuration
  const choose = (subject: string, isRequired: boolean): MenuEntry[] => [
    isRequired
      ? { value: `${subject}optional`, label: t('VISITORS.QUESTIONS.MAKE_OPTIONAL', 'Make optional') }
      : { value: `${subject}required`, label: t('VISITORS.QUESTIONS.MAKE_REQUIRED', 'Make required') },
  ]
  if (id === 'photoContentUrl') return choose('photo', isVisitorPhotoRequired)
  const canBeWithout = featureService.isFeatureSupported(PlatformEnums.Features.GuestRegistrationWithoutEmail)
  return id === 'email' && canBeWithout && isVisitorEmailRequired !== undefined
    ? choose('email', isVisitorEmailRequired)
    : []
}

export const getQuestionColumns = (): TableColumn<QuestionRow>[] => [
  {
    name: 'name',
    label: t('VISITORS.QUESTIONS.DISPLAY_NAME', 'Display Name'),
    template: ({ item }) => <bdi>{readableName(item.name)}</bdi>,
  },
  {
    name: 'type',
    label: t('VISITORS.QUESTIONS.INPUT_TYPE', 'Input Type'),
    cellClass: 'hide-column-sm',
    width: 128,
    template: ({ item: { question } }) =>
      question.type === 'VisitorType'
        ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPE', 'Visitor type')
        : translateInputType(question.type ?? ''),
  },
  {
    name: 'target',
    label: t('VISITORS.QUESTIONS.APPLIES_TO', 'Applies To'),
    cellClass: 'hide-column-sm',
    width: 88,
    template: ({ item }) => item.question.target,
  },
  {
    name: 'location',
    label: t('COMMON.LABELS.LOCATION', 'Location'),
    cellClass: 'hide-column-sm',
    width: 144,
    template: ({ item: { question } }) => <FirstOfSeveral icon={MapPin} names={nameLocations(question)} />,
  },
  {
    name: 'isRequired',
    label: t('VISITORS.QUESTIONS.REQUIRED', 'Required'),
    cellClass: 'hide-column-sm',
    width: 80,
    template: ({ item }) => (item.question.isRequired ? t('COMMON.LABELS.YES', 'Yes') : t('COMMON.LABELS.NO', 'No')),
  },
  {
    name: 'icon',
    label: t('VISITORS.QUESTIONS.ICON', 'Icon'),
    cellClass: 'hide-column-sm',
    width: 56,
    template: ({ item: { question } }) => question.icon && <Icon path={question.icon} />,
  },
]

function nameLocations({ locations = [] }: VisitorQuestion): string[] {
  const names = locations.flatMap(({ name }) => name ?? [])
  return names.length > 0 ? names : [t('LOCATIONS.LABELS.ALL', 'All Locations')]
}
