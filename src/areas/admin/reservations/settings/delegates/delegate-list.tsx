import { Plus } from 'lucide-react'
import { useState } from 'react'
import { removeAllDelegates } from '~/data/reservations/people/change-delegates'
import type { Delegate } from '~/data/reservations/people/delegate'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton } from '~/kit/feedback/skeleton'
import { PageAction } from '~/kit/layout/admin-page'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Pager } from '~/kit/lists/states/list-end'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { ItemTableProps } from '~/kit/lists/table/table-options'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { row, stack } from '~/kit/styles/arranging.css'
import { cutOff } from '~/kit/styles/text.css'
import { radii } from '~/kit/styles/tokens'
import { EditorAction } from '~/parts/editing/editor-page'
import { RecordIcon } from '~/parts/records/record-icon'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { LoadFailure } from '~/parts/screens/load-failure'
import { askToDelete } from '~/platform/ask-to-delete'
import { modalService } from '~/platform/dialogs'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { delegatesPerPage, rereadDelegates, useDelegates } from './use-delegates'

interface Props {
  bar: ListBarProps
  list: Pick<ItemTableProps<Delegate>, 'query' | 'onClearSearch'>
}

/** People with those who may book for them. */
export function DelegateList({ bar, list }: Props) {
  const keywords = list.query?.keywords?.trim() || undefined
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => void edit()}>
          {getAddLabel()}
        </PageAction>
      </EditorAction>
      <ListBar {...bar} searchPlaceholder={t('RESERVATIONS.DELEGATES.SEARCH', 'Name of a person')} />
      <DelegatePages list={list} keywords={keywords} />
    </>
  )
}

function DelegatePages({ list, keywords }: Pick<Props, 'list'> & { keywords: string | undefined }) {
  const [turned, setTurned] = useState({ keywords, page: 1 })
  // Other words begin with their first page.
  const page = turned.keywords === keywords ? turned.page : 1
  const { data, isError, refetch } = useDelegates({ start: (page - 1) * delegatesPerPage, keywords })
  if (!data) return isError ? <LoadFailure onTryAgain={() => void refetch()} /> : <LoadingRows />

  const pageCount = Math.max(1, Math.ceil(data.size / delegatesPerPage))
  // The last one on it has been taken away.
  if (page > pageCount) setTurned({ keywords, page: pageCount })
  const name = t('RESERVATIONS.DELEGATES.LIST', 'Who may book for whom')
  return (
    <>
      <ItemTable
        {...list}
        aria-label={name}
        items={data.items}
        columns={getColumns()}
        showHeader
        paging={{ type: 'virtual', itemsPerPage: delegatesPerPage }}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-users.svg"
            title={t('RESERVATIONS.DELEGATES.NONE', 'Nobody books for others yet')}
            text={t(
              'RESERVATIONS.DELEGATES.NONE_HINT',
              'Delegates book desks and rooms in a colleague’s name, such as an assistant does.',
            )}
            buttonText={getAddLabel()}
            onButtonClick={() => void edit()}
          />
        }
        onItemClick={(person) => void edit(person)}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={(person, action) => void (action === 'delete' ? remove(person) : edit(person))}
      />
      <Pager {...{ listName: name, page, pageCount }} onTurn={(next) => setTurned({ keywords, page: next })} />
    </>
  )
}

const getAddLabel = () => t('RESERVATIONS.DELEGATES.ADD', 'Add delegates')

const LoadingRows = () => (
  <div role="status" aria-busy className={stack}>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    {[1, 2, 3].map((place) => (
      <Skeleton key={place} height={56} borderRadius={radii.md} />
    ))}
  </div>
)

async function edit(item?: Delegate): Promise<void> {
  await modalService.ask({ component: 'reservationDelegatesModal', resolve: { item } })
  // Also when nothing was saved: somebody else may have changed it meanwhile.
  await rereadDelegates()
}

async function remove({ id, name }: Delegate): Promise<void> {
  const isSure = await askToDelete(
    t('RESERVATIONS.DELEGATES.CONFIRM_DELETE', 'Nobody will be able to book for <b>{{name}}</b> anymore. Proceed?', {
      name: escapeHtml(name),
    }),
  )
  if (isSure && (await tellOutcome(removeAllDelegates(id)))) await rereadDelegates()
}

const getColumns = (): TableColumn<Delegate>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item: { name, email, avatar } }) => (
      <ListItem size="cell" title={name} subtitle={email}>
        <RecordIcon kind="user" icon={{ name, thumbnail: avatar?.url }} />
      </ListItem>
    ),
  },
  {
    name: 'delegatees',
    label: t('RESERVATIONS.DELEGATES.WHO', 'Who may book for them'),
    width: '2fr',
    template: ({ item: { delegatees } }) => (
      <span className={row}>
        <AvatarStack
          size={28}
          maxAvatars={3}
          items={delegatees.map(({ id, name, avatar }) => ({ id, text: name, url: avatar?.url }))}
        />
        <bdi className={cutOff}>{arrayToLabel(delegatees.map(({ name }) => name))}</bdi>
      </span>
    ),
  },
]
