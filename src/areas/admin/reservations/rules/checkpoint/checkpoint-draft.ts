/*
 * Holds the rules by which a checkpoint is started, changes its type, counts as complete and says
 * whom it asks. Its functions change nothing in place: they return a new rule, a partial one to
 * merge, or an answer. Whom it asks isn't stored as one value, so readAsked derives it and
 * chooseAsked writes the fields behind it; the two must stay in step.
 */
import type { ReservationRule, RuleValue } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { generateGuid } from '~/platform/guids'
import { isOnWeb } from './web-address'

const { AttendeeCompliance, AttendeeUserType, CheckpointType, OrganizerCompliance, RuleAppliesTo, RuleCategory } =
  ReservationEnums
const { User, External } = AttendeeUserType

const noticeIcon = 'icon-checkpoint-notice'
export const cateringIcon = 'icon-poi-kitchen'
export const usualBannerColor = '#0A5BEB'

/**
 * Opens 10,080 minutes, which is seven days, before the start and closes 30 minutes after it.
 */
export const startCheckpoint = (): ReservationRule => ({
  id: generateGuid(),
  category: RuleCategory.Checkpoint,
  type: 'Notice',
  value: {},
  checkpoint: CheckpointType.AtReservation,
  appliesTo: RuleAppliesTo.All,
  organizerCompliance: OrganizerCompliance.Optional,
  attendeeCompliance: AttendeeCompliance.RemoveAttendance,
  attendeeUserTypes: [User],
  validFrom: 10_080,
  validFromOption: 'BeforeEventStart',
  validTo: 30,
  validToOption: 'AfterEventStart',
  allowResponseEditing: false,
  editableUntil: 30,
  editableUntilOption: 'BeforeEventStart',
  iconClass: noticeIcon,
  checkpointBannerType: 'Color',
  checkpointBannerColor: usualBannerColor,
  triggers: [],
})

/** Text, page and file go along from one type to the next; a menu, and what comes with it, doesn't. */
export function changeCheckpointType(rule: ReservationRule, type: string): ReservationRule {
  // A service begins with an empty value, so no text, page or file comes along, and visitors are
  // no longer asked. The order of the spreads matters, as the later fields have to win over the
  // rule's own.
  if (type === 'Service') {
    return {
      ...rule,
      ...noVisitors,
      type,
      value: {},
      checkpoint: CheckpointType.AtReservation,
      organizerCompliance: OrganizerCompliance.Optional,
      attendeeCompliance: AttendeeCompliance.Optional,
      attendeeUserTypes: undefined,
      editableUntilOption: 'BeforeEventStart',
    }
  }
  // Picking these three leaves out serviceId and menuId. A rule that was a service also loses its
  // name and icon.
  const { html, url, content } = rule.value ?? {}
  return {
    ...rule,
    type,
    value: { html, url, content },
    attendeeCompliance: AttendeeCompliance.RemoveAttendance,
    ...(rule.type === 'Service' && { name: undefined, iconClass: noticeIcon }),
    ...(type === 'Form' && { validTo: 30 }),
    ...(type === 'Notice' && { triggers: [] }),
  }
}

/**
 * A service needs both its ids. For other types one of file, web address or text is enough, and
 * text of nothing but spaces doesn't count.
 */
export function isCheckpointComplete(type: string, { serviceId, menuId, content, url, html }: RuleValue): boolean {
  if (type === 'Service') return Boolean(serviceId && menuId)
  return Boolean(content) || isOnWeb(url) || Boolean(html?.trim())
}

/** Whom a checkpoint asks: those who come, some of them, or whoever books. */
export type Asked = 'All' | 'User' | 'External' | 'OrganizerOnly'

export function readAsked({ appliesTo, attendeeUserTypes = [] }: ReservationRule): Asked {
  if (appliesTo === RuleAppliesTo.OrganizerOnly) return RuleAppliesTo.OrganizerOnly
  // A missing or empty list counts as users. Users with External give "All", and External alone
  // gives visitors.
  if (!attendeeUserTypes.includes(External)) return User
  return attendeeUserTypes.includes(User) ? 'All' : External
}

export function chooseAsked(rule: ReservationRule, asked: Asked): Partial<ReservationRule> {
  if (asked === RuleAppliesTo.OrganizerOnly) {
    return {
      ...noVisitors,
      appliesTo: asked,
      attendeeUserTypes: [User],
      attendeeCompliance: AttendeeCompliance.Optional,
    }
  }
  // Visitor types survive a change between "All" and visitors, but choosing users clears them.
  // Coming from the organizer alone, the organizer's compliance starts again at Optional.
  return {
    ...(asked === User ? noVisitors : { externalTypes: ['Visitor'], externalSubTypes: rule.externalSubTypes ?? {} }),
    appliesTo: RuleAppliesTo.All,
    attendeeUserTypes: asked === 'All' ? [User, External] : [asked],
    ...(rule.appliesTo === RuleAppliesTo.OrganizerOnly && { organizerCompliance: OrganizerCompliance.Optional }),
  }
}

/**
 * The keys are there on purpose: spreading an undefined value overwrites an older one, while an
 * empty object would leave it.
 */
const noVisitors = { externalTypes: undefined, externalSubTypes: undefined }
