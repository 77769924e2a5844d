/*
 * Turns visitors into table rows and tells the table how to draw them. `toVisitorRow` settles the
 * name and the menu when a page of visitors arrives; the column templates then read the finished
 * row and the visitor in it. Masked visitors are treated apart in the menu, in the line under the
 * name and in the registration badge, and these three have to agree.
 */
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import type { Visitor } from '~/data/visitors/visitor'
import { isRegistered } from '~/data/visitors/visitor-standing'
import { Badge } from '~/kit/feedback/badge'
import { ListItem } from '~/kit/lists/items/list-item'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { CardVisitorThumbnail } from '~/parts/visitors/card-visitor-thumbnail'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

export interface VisitorRow {
  id: string
  name: string
  /**
   * The whole record stays with the row, because deleting, exporting and opening work on visitors
   * and not on rows.
   */
  visitor: Visitor
  _ActionMenu: readonly MenuGroup[]
}

/**
 * The name falls back with `||`, so an empty text counts as missing, too: without a full name the
 * email is the title, and without either the word for a visitor.
 */
export const toVisitorRow = (visitor: Visitor): VisitorRow => ({
  id: visitor.id,
  name: visitor.fullName || visitor.email || t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR', 'Visitor'),
  visitor,
  _ActionMenu: [
    {
      items: [...(visitor.isObfuscated ? [] : [editAction()]), deleteAction()],
    },
  ],
})

export const getVisitorColumns = (): TableColumn<VisitorRow>[] => [
  {
    name: 'fullName',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item: { name, visitor } }) => (
      <ListItem size="cell" title={name} subtitle={describe(visitor)}>
        <CardVisitorThumbnail model={visitor} />
      </ListItem>
    ),
  },
  {
    name: 'visitorType',
    label: t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPE', 'Visitor type'),
    sortable: false,
    template: ({ item: { visitor } }) => eaVisitorsTypesHelper.getLabelForVisitorType(visitor.visitorType ?? ''),
  },
  {
    name: 'lastVisit',
    label: t('VISITORS.DIRECTORY.LAST_VISIT', 'Last visit'),
    sortable: false,
    template: ({ item: { visitor } }) => datetime(visitor.lastVisit?.startDate, 'll'),
  },
  {
    name: 'preregistrationStatus',
    label: t('VISITORS.DIRECTORY.REGISTRATION', 'Registration'),
    sortable: false,
    cellClass: 'hide-column-sm',
    // Most have registered, and that goes without saying.
    template: ({ item: { visitor } }) =>
      !isRegistered(visitor) &&
      !visitor.isObfuscated && <Badge tone="warn">{t('VISITORS.DIRECTORY.NOT_REGISTERED', 'Not complete')}</Badge>,
  },
]

/** Some addresses were only made up, for those who have none. */
function describe({ email, fullName, hasUnregisteredEmail, isObfuscated }: Visitor): string | undefined {
  // This comes before the other cases, so a masked visitor never shows an email here, whatever
  // else is set.
  if (isObfuscated) return t('VISITORS.DIRECTORY.MASKED', 'Their data was masked')
  // Without a full name the email is already the title of the row, and a second copy below it
  // would say nothing new.
  return hasUnregisteredEmail || !fullName ? undefined : email
}
