import { observable, runInAction } from 'mobx'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { t } from '~/platform/texts/texts'
import type { VisitorChoice } from './visitor-settings'

/** One row of a dropdown. */
export interface ChoiceItem {
  /** The key that visits and visitors keep. */
  value: string
  label: string
  /** Nobody can choose it any more. */
  disabled?: boolean
}

type Labels = Readonly<Record<string, () => string>>

const typeLabels: Labels = {
  guest: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPES.GUEST', 'Guest'),
  contractor: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPES.CONTRACTOR', 'Contractor'),
  delivery: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPES.DELIVERY', 'Delivery'),
  family: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPES.FAMILY', 'Family'),
  newhire: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPES.NEW_HIRE', 'New hire'),
  other: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPES.OTHER', 'Other'),
}

const purposeLabels: Labels = {
  meeting: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_PURPOSES.MEETING', 'Meeting'),
  delivery: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_PURPOSES.DELIVERY', 'Delivery'),
  interview: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_PURPOSES.INTERVIEW', 'Interview'),
  maintenance: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_PURPOSES.MAINTENANCE', 'Maintenance'),
  visiting: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_PURPOSES.VISITING', 'Visiting'),
  other: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_PURPOSES.OTHER', 'Other'),
}

const types = createChoices(VisitorsEnums.VisitorType, typeLabels)
const purposes = createChoices(VisitorsEnums.VisitorPurpose, purposeLabels)

/**
 * As what visitors come, and what for. Accounts have lists of their own, which arrive with the configuration; until then,
 * and where there is none, the built-in ones hold. Labels are in the user's language, keys never.
 */
export const eaVisitorsTypesHelper = {
  /** Null for an account without a list of its own. */
  updateVisitorTypeEnum: types.update,
  updateVisitorPurposeEnum: purposes.update,

  getVisitorTypes: types.list,
  getVisitPurposes: purposes.list,

  getLabelForVisitorType: types.nameOf,
  getLabelForVisitorPurpose: purposes.nameOf,

  /** The key of what somebody has typed, perhaps in another language; an empty text when nothing is called so. */
  getVisitorTypeFromLabel: types.findKey,

  /** Whether visitors can be invited as that. */
  isVisitorTypeValid: (key: string | null | undefined): boolean =>
    Boolean(key) && types.list().some(({ value }) => isSame(value, key)),

  /** Built-in ones can't be edited. */
  isReservedVisitorType: types.isBuiltIn,
  isReservedVisitorPurpose: purposes.isBuiltIn,
}

function createChoices(builtInKeys: Readonly<Record<string, string>>, builtInLabels: Labels) {
  const builtIn = Object.values(builtInKeys).map((key): VisitorChoice => ({ key, label: key, isDisabled: false }))
  const held = observable.box<readonly VisitorChoice[]>(builtIn, { deep: false })

  const nameOf = (key: string): string =>
    builtInLabels[key.toLowerCase()]?.() ?? held.get().find((one) => isSame(one.key, key))?.label ?? key

  return {
    nameOf,
    update: (choices: readonly VisitorChoice[] | null): void => runInAction(() => held.set(choices ?? builtIn)),
    list: (includeDisabled = false): ChoiceItem[] =>
      held
        .get()
        .filter(({ isDisabled }) => includeDisabled || !isDisabled)
        .map(({ key, isDisabled }) => ({ value: key, label: nameOf(key), disabled: isDisabled })),
    findKey(label: string | null | undefined): string {
      if (!label) return ''
      // What people can still choose goes first.
      const all = [
        ...held.get().toSorted((one, other) => Number(one.isDisabled) - Number(other.isDisabled)),
        ...builtIn,
      ]
      const found =
        all.find(({ key }) => isSame(nameOf(key), label)) ??
        all.find((choice) => isSame(choice.key, label) || isSame(choice.label, label))
      return found?.key ?? ''
    },
    isBuiltIn: (key: string): boolean => key.toLowerCase() in builtInLabels,
  }
}

const isSame = (one: string, other: string | null | undefined) => one.toLowerCase() === other?.toLowerCase()
