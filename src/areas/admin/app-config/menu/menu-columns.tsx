import { ArrowDownToLine, ArrowUpToLine, CircleMinus } from 'lucide-react'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import type { SectionMenuItem } from '~/data/navigation/section-menu'
import { Badge } from '~/kit/feedback/badge'
import { Icon } from '~/kit/icons/icon'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { row } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { editAction } from '~/parts/records/usual-actions'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { hasLanguages, LanguageCount } from '../language-count'
import { administersEverything } from '../pages'
import { mayChangeReach } from '../reach/reach'
import { ReachSummary } from '../reach/reach-summary'
import { disableAction, enableAction } from '../usual-switches'

export interface MenuRow extends TableRecord {
  id: string
  name: string
  entry: SectionMenuItem
}

/** The order is everybody's. What reaches further than somebody's own places is only there to be seen. */
export const toMenuRows = (entries: readonly SectionMenuItem[], open: (entry: SectionMenuItem) => void): MenuRow[] =>
  entries.map((entry, index) => {
    const { id, isDisabled, type } = entry
    const isOwn = mayChangeReach(criteriaOf(entry))
    const isApp = type === ConsoleEnums.SectionMenuType.AppLinks
    const changes = [editAction(), isDisabled ? enableAction() : disableAction(), ...(isApp ? [removeAction()] : [])]
    const moves = [...(index > 0 ? [toTop()] : []), ...(index < entries.length - 1 ? [toBottom()] : [])]
    return {
      id,
      name: sectionMenuHelper.processItem(entry).label,
      entry,
      _ActionMenu: [{ items: [...(isOwn ? changes : []), ...(administersEverything() ? moves : [])] }],
      ...(isOwn && { onItemClick: () => open(entry) }),
    }
  })

const criteriaOf = ({ rules }: SectionMenuItem) => rules[0]?.criteria ?? []

const removeAction = () => ({ value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: CircleMinus })
const toTop = () => ({ value: 'moveToTop', label: t('COMMON.ACTIONS.MOVE_TO_TOP', 'Move to top'), icon: ArrowUpToLine })
const toBottom = () => ({
  value: 'moveToBottom',
  label: t('COMMON.ACTIONS.MOVE_TO_BOTTOM', 'Move to bottom'),
  icon: ArrowDownToLine,
})

export const getMenuColumns = (): TableColumn<MenuRow>[] => [
  {
    name: 'name',
    label: t('APPCONFIG.SECTION_MENU.SECTION', 'Section'),
    template: ({ item: { name, entry } }) => (
      <span className={`${row} ${entry.isDisabled ? soft : ''}`}>
        <Icon path={entry.iconClass || 'icon-menu-generic'} />
        <bdi>{readableName(name)}</bdi>
        {entry.isDisabled && <Badge>{t('APPCONFIG.LABELS.OFF', 'Off')}</Badge>}
      </span>
    ),
  },
  {
    name: 'target',
    label: t('APPCONFIG.LABELS.TARGET', 'Target'),
    class: 'hide-column-sm',
    template: ({ item: { entry } }) => <ReachSummary criteria={criteriaOf(entry)} />,
  },
  ...(hasLanguages()
    ? [
        {
          name: 'languages',
          label: t('APPCONFIG.LABELS.LANGUAGES', 'Languages'),
          class: 'hide-column-sm',
          width: 96,
          template: ({ item: { entry } }: { item: MenuRow }) => <LanguageCount variations={entry.variations} />,
        },
      ]
    : []),
]
