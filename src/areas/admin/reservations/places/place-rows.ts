import { Pencil, QrCode, Trash2 } from 'lucide-react'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { reservationResourceHelper } from '~/data/reservations/places/reservation-resource-helper'
import type { Resource } from '~/data/reservations/places/resource'
import { reservationRuleHelper } from '~/data/reservations/rules/rule-labels'
import { findRulesInForce } from '~/data/reservations/rules/rules-in-force'
import type { TableRecord } from '~/kit/lists/table/table-record'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

export type ListedResource = TableRecord & {
  id: string
  name: string
  record: Resource
  ruleDisplay: {
    /** Limits and approvals that hold there, wherever they come from. */
    count: number
    /** It has rules of its own, if only checkpoints, which aren't counted. */
    isDirectAssign: boolean
  }
}

export const toPlaceRow = (record: Resource): ListedResource => ({
  id: record.id,
  name: record.name,
  record,
  ruleDisplay: {
    count: findRulesInForce(record).filter(isLimit).length,
    isDirectAssign: (record.reservationRules ?? []).some(isShown),
  },
  _ActionMenu: [{ items: getMenu(record) }],
})

const { RuleCategory, WorkflowRule } = ReservationEnums

/** Whether the editor shows it. While nobody has to approve anything, such rules say nothing. */
const isShown = (rule: ReservationRule) =>
  reservationRuleHelper.isKnownRule(rule) &&
  (rule.type !== WorkflowRule.RequireApproval || bookingSwitches.isApprovalEnabled())

const isLimit = (rule: ReservationRule) => rule.category !== RuleCategory.Checkpoint && isShown(rule)

const getMenu = (place: Resource): MenuEntry[] =>
  reservationResourceHelper.getTableContextMenu(place).map((entry) => ({ ...entry, icon: icons[entry.value] }))

const icons = { edit: Pencil, qrcode: QrCode, delete: Trash2 }
