import { CalendarDays, type LucideIcon, MessagesSquare, PanelsTopLeft, Plug, Search } from 'lucide-react'
import type { Passport, PassportUsage } from '~/data/passports/passport'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { findState } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { maySeeConnectors } from '../tabs'

/** What uses a passport, in a word, and where people look after it, if they may. */
export function translatePassportUsage({ sourceType, sourceId: id }: PassportUsage): {
  label: string
  icon: LucideIcon
  sref?: StateReference
} {
  switch (sourceType) {
    case 'Connector':
      return {
        label: t('PASSPORTS.USAGES.CONNECTOR', 'Connector'),
        icon: Plug,
        sref: maySeeConnectors() ? findState('integrations.connectors.view', { id }) : undefined,
      }
    case 'Calendar':
      return {
        label: t('PASSPORTS.USAGES.CALENDAR', 'Calendar of rooms'),
        icon: CalendarDays,
        sref: permissionHelper.isNetworkAdmin() ? findState('reservations.resources', { provider: id }) : undefined,
      }
    case 'Chat':
      return {
        label: t('PASSPORTS.USAGES.CHAT', 'Chat'),
        icon: MessagesSquare,
        sref: findState('channels.edit', { id }),
      }
    case 'Search':
      return { label: t('PASSPORTS.USAGES.SEARCH', 'Search'), icon: Search }
    case 'Card':
      return { label: t('PASSPORTS.USAGES.CARD', 'Card'), icon: PanelsTopLeft }
    default:
      return { label: t('PASSPORTS.USAGES.OTHER', 'Something else'), icon: Plug }
  }
}

export const nameUsage = (usage: PassportUsage): string => usage.sourceName || translatePassportUsage(usage).label

/** As markup: "This will stop working: Harbour news and Kiln log." Nothing where nothing does. */
export function sayWhatStops({ usages = [] }: Passport): string {
  if (usages.length === 0) return ''
  const names = arrayToLabel(usages.map((usage) => `<b>${escapeHtml(nameUsage(usage))}</b>`))
  return `<br><br>${t('PASSPORTS.USAGES.STOP', 'This will stop working: {{names}}.', { names })}`
}
