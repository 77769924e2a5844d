import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { t } from '~/platform/texts/texts'
import { type ChoiceItem, eaVisitorsTypesHelper } from './ea-visitors-types-helper'
import { translateVisitorStatus } from './labels'

/** Which visits a list shows. What is missing or "all" is off. */
export interface VisitorFilters {
  /** Keys of a visitor type and of a purpose. */
  visitorType?: string
  purpose?: string
  /** See `VisitorStatus`. */
  checkinStatus?: string
  /** Only for those who see the visitors of others. */
  hostId?: string
}

/** The rows of dropdowns. Each call answers a new list, to which callers may add. */
export const visitorChoices = {
  getRegistrationStatusItems: (includeAll = false): ChoiceItem[] => [
    ...allFirst(includeAll, () => t('EMPLOYEEAPP.VISITORS.LABELS.ALL_STATUSES', 'All Statuses')),
    ...Object.values(VisitorsEnums.RegistrationStatus).map((value) => ({ value, label: value })),
  ],

  getVisitorStatusItems: (includeAll = false): ChoiceItem[] => [
    ...allFirst(includeAll, () => t('EMPLOYEEAPP.VISITORS.LABELS.ALL_VISITOR_STATUSES', 'All Visitor Statuses')),
    ...Object.values(VisitorsEnums.VisitorStatus).map((value) => ({
      value,
      label: translateVisitorStatus(value).fullLabel,
    })),
  ],

  getVisitorTypesItems: (includeAll = false): ChoiceItem[] => [
    ...allFirst(includeAll, () => t('EMPLOYEEAPP.VISITORS.LABELS.ALL_VISITOR_TYPES', 'All visitor types')),
    ...eaVisitorsTypesHelper.getVisitorTypes(),
  ],

  getVisitPurposesItems: (includeAll = false): ChoiceItem[] => [
    ...allFirst(includeAll, () => t('EMPLOYEEAPP.VISITORS.LABELS.ALL_PURPOSES', 'All purposes')),
    ...eaVisitorsTypesHelper.getVisitPurposes(),
  ],

  getDefaultVisitorFilters: (): Required<VisitorFilters> => ({
    visitorType: 'all',
    purpose: 'all',
    checkinStatus: 'all',
    hostId: 'all',
  }),
}

/** Whether a filter chooses anything. */
export const isFilterOn = (value: string | null | undefined): value is string => Boolean(value) && value !== 'all'

const allFirst = (isWanted: boolean, getLabel: () => string): ChoiceItem[] =>
  isWanted ? [{ value: 'all', label: getLabel() }] : []
