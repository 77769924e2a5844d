import { Copy, Eye, EyeOff, UserRound, UserRoundCog, UsersRound } from 'lucide-react'
import { extensionIcon } from '~/data/extensions/labels'
import type { ReportTemplate } from '~/data/reports/report'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Badge } from '~/kit/feedback/badge'
import { Icon } from '~/kit/icons/icon'
import { ClassIconTile } from '~/kit/lists/items/class-icon-tile'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { row } from '~/kit/styles/arranging.css'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { ReportEnums } from '~/platform/enums/report-enums'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as styles from '../reports/reports.css'
import { type TemplateAction, templateActions } from './template-actions'
import { findTemplateTargets } from './template-people'

export interface ListedTemplate extends TableRecord {
  id: string
  name: string
  template: ReportTemplate
}

export function listTemplate(template: ReportTemplate): ListedTemplate {
  const isOwn = template.type === 'Custom'
  return {
    id: template.id,
    name: template.name,
    template,
    isSelectable: isOwn,
    ...(isOwn && { onItemClick: () => void templateActions.edit(template) }),
    _ActionMenu: [{ items: getTemplateMenu(template) }],
  }
}

/** What comes with the system can be copied, given to people and hidden, and nothing else. */
export function getTemplateMenu({ type, state }: ReportTemplate): (MenuEntry & { value: TemplateAction })[] {
  const isOwn = type === 'Custom'
  return [
    ...(isOwn ? [editAction()] : []),
    { value: 'copy', label: t('COMMON.ACTIONS.COPY', 'Copy'), icon: Copy },
    { value: 'permissions', label: t('REPORTS.TEMPLATES.PERMISSIONS', 'Permissions'), icon: UserRoundCog },
    state === 'Hidden'
      ? { value: 'enable', label: t('COMMON.ACTIONS.ENABLE', 'Enable'), icon: Eye }
      : { value: 'disable', label: t('COMMON.ACTIONS.DISABLE', 'Disable'), icon: EyeOff },
    ...(isOwn ? [deleteAction()] : []),
  ]
}

export const getTemplateColumns = (): TableColumn<ListedTemplate>[] => [
  {
    name: 'thumbnail',
    sortable: false,
    template: ({ item }) => <ClassIconTile noMargin iconClass={extensionIcon(item.template.serviceName)} />,
  },
  {
    name: 'name',
    label: t('REPORTS.TEMPLATES.TEMPLATE_NAME', 'Template Name'),
    template: ({ item: { name, template } }) => (
      <span className={styles.nameCell} title={template.description}>
        <span className={row}>
          <bdi className={styles.name}>{readableName(name)}</bdi>
          {template.state === 'Hidden' && <Badge isPlain>{t('COMMON.LABELS.DISABLED', 'Disabled')}</Badge>}
        </span>
        <bdi className={styles.belowName}>{template.serviceName}</bdi>
      </span>
    ),
  },
  {
    name: 'updatedAt',
    label: t('COMMON.LABELS.MODIFIED', 'Modified'),
    cellClass: 'hide-column-sm',
    template: ({ item }) => timeago(item.template.updatedAt) || '–',
  },
  {
    name: 'createdBy',
    label: t('REPORTS.LABELS.CREATOR', 'Creator'),
    cellClass: 'hide-column-sm',
    template: ({ item }) => <bdi>{item.template.createdBy ?? '–'}</bdi>,
  },
  {
    name: 'permission',
    label: t('REPORTS.TEMPLATES.PERMISSION', 'Permission'),
    sortable: false,
    cellClass: 'hide-column-sm',
    template: ({ item }) => <Permission template={item.template} />,
  },
]

/** How many people and groups may use it. */
function Permission({ template }: { template: ReportTemplate }) {
  const targets = findTemplateTargets(template)
  const people = targets.filter(({ targetType }) => targetType === ReportEnums.TargetType.UserId).length
  const groups = targets.filter(({ targetType }) => targetType === ReportEnums.TargetType.UserGroupId).length
  return (
    <span className={row}>
      {people > 0 && (
        <span className={row}>
          <Icon path={UserRound} size={20} />
          {people}
          <VisuallyHidden>
            {t('REPORTS.TEMPLATES.USERS', '{{people | one: user | other: users}}', { people })}
          </VisuallyHidden>
        </span>
      )}
      {(groups > 0 || people === 0) && (
        <span className={row}>
          <Icon path={UsersRound} size={20} />
          {groups || t('REPORTS.TEMPLATES.ALL_USERS', 'All Users')}
          {groups > 0 && (
            <VisuallyHidden>
              {t('REPORTS.TEMPLATES.GROUPS', '{{groups | one: group | other: groups}}', { groups })}
            </VisuallyHidden>
          )}
        </span>
      )}
    </span>
  )
}
