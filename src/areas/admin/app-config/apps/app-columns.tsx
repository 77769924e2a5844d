import type { AppLink } from '~/data/app-links/app-link'
import { Badge } from '~/kit/feedback/badge'
import type { ListChoice } from '~/kit/lists/bar/list-bar'
import { ClassIconTile } from '~/kit/lists/items/class-icon-tile'
import { ListItem } from '~/kit/lists/items/list-item'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { t } from '~/platform/texts/texts'
import { LanguageCount, hasLanguages } from '../language-count'
import { mayChangeReach } from '../reach/reach'
import { ReachSummary } from '../reach/reach-summary'
import { disableAction, enableAction } from '../usual-switches'

export interface AppRow extends TableRecord {
  id: string
  name: string
  app: AppLink
}

/** What reaches further than somebody's own places is only there to be seen. */
export function toAppRow(app: AppLink, open: () => void): AppRow {
  const { id, name, isEnabled } = app
  const isOwn = mayChangeReach(criteriaOf(app))
  const items = isOwn ? [editAction(), isEnabled ? disableAction() : enableAction(), deleteAction()] : []
  return { id, name, app, _ActionMenu: [{ items }], ...(isOwn && { onItemClick: open }) }
}

const criteriaOf = ({ rules }: AppLink) => rules[0]?.criterias ?? []

export const getAppOrders = (): ListChoice[] => [
  { value: 'name', label: t('COMMON.ORDERS.NAME', 'Name, A to Z') },
  { value: '-name', label: t('COMMON.ORDERS.NAME_BACKWARDS', 'Name, Z to A') },
]

export const getAppColumns = (): TableColumn<AppRow>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    width: '3fr',
    template: ({ item: { app } }) => (
      <ListItem
        size="cell"
        title={app.name}
        subtitle={app.isEnabled ? <bdi>{app.description}</bdi> : <Badge>{t('APPCONFIG.LABELS.OFF', 'Off')}</Badge>}
      >
        <ClassIconTile
          url={app.thumbnailUrl}
          name=""
          iconClass={app.iconClass || undefined}
          iconColor={app.color || undefined}
          noMargin
        />
      </ListItem>
    ),
  },
  {
    name: 'target',
    label: t('APPCONFIG.LABELS.TARGET', 'Target'),
    sortable: false,
    class: 'hide-column-sm',
    template: ({ item: { app } }) => <ReachSummary criteria={criteriaOf(app)} />,
  },
  {
    name: 'category',
    label: t('APPCONFIG.APP_LINKS.CATEGORY', 'Category'),
    sortable: false,
    class: 'hide-column-sm',
    template: ({ item: { app } }) => <bdi>{app.category?.name ?? '-'}</bdi>,
  },
  ...(hasLanguages()
    ? [
        {
          name: 'languages',
          label: t('APPCONFIG.LABELS.LANGUAGES', 'Languages'),
          sortable: false,
          class: 'hide-column-sm',
          width: 96,
          template: ({ item: { app } }: { item: AppRow }) => <LanguageCount variations={app.variations} />,
        },
      ]
    : []),
]
