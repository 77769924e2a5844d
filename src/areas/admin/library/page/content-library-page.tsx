import { Plus, Upload } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useRef, useState } from 'react'
import { hasAiFeature } from '~/data/ai/ai-features'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { useStillWhilePressed } from '~/kit/layout/use-still-while-pressed'
import { useScrollPlace } from '~/kit/layout/use-scroll-place'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { TreeSkeleton } from '~/kit/lists/tree/tree-skeleton'
import { Menu } from '~/kit/overlays/menu'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { mediaQueries } from '~/kit/styles/tokens'
import { ClmSearchAutocomplete } from '~/parts/library/search/library-search'
import { SearchPlaceFilter } from '~/parts/library/search/search-place-filter'
import type { LibraryTreeStore } from '~/parts/library/tree/library-tree-store'
import { useLibraryTree } from '~/parts/library/tree/use-library-tree'
import { useFileDrop } from '~/parts/uploads/use-file-drop'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { LibraryPageTree } from './page-tree'
import { ClmContentFilterBar, ContentOrder } from '~/parts/library/list/content-filter-bar'
import { ClmContentList, type ContentListProps } from '~/parts/library/list/content-list'
import { createLibrarySelection } from '~/parts/library/list/library-selection'
import { addFiles, findPlaceRefusal } from '~/parts/library/list/add-files'
import * as styles from './content-library-page.css'
import { DropHint } from './drop-hint'
import { showInLibrary } from './library-address'
import { actInPlace, listPlaceActions } from './place-actions'
import { PlaceBar } from './place-bar'
import { useLibraryFilters } from './use-library-filters'
import { useLibraryPlace } from './use-library-place'
import { useOpenedContent } from './use-opened-content'

const { AiContentLibraryGenerative } = PlatformEnums.Features

/** All pictures, films and documents of the organisation, in their folders. */
export default observer(function ClmContentLibrary() {
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  const store = useLibraryTree()
  const shown = useLibraryPlace(store)
  const { place, node, searchQueries, goTo } = shown
  const filters = useLibraryFilters({ placeId: place?.id, searchQueries, search: shown.search })
  // Until the next list is there, nobody knows how long it is.
  const view = `${place?.id} ${searchQueries}`
  const [counted, setCounted] = useState<{ view: string; count: number }>()
  const count = counted?.view === view ? counted.count : undefined
  // Who has typed a search and taps on a picture that is there already means that picture: until then, the list stays.
  const list = useStillWhilePressed(view)
  const isSearching = useStillWhilePressed(Boolean(searchQueries))
  const { result: hasAiPictures = false } = useLoaded(() => hasAiFeature(AiContentLibraryGenerative))
  const openPlace = shown.isGone ? undefined : place
  const { isTarget, dropProps } = useFileDrop((files) => openPlace && void addFiles(files, openPlace), !openPlace)

  const act = (action: string) => place && actInPlace(action, { place, node, store, hasTree: isDesk })
  useOpenedContent({
    // What is made there has to know where.
    contentId: place && shown.contentId,
    onChange: (contentId) =>
      void showInLibrary(
        { place: node ?? place, searchQueries, contentId },
        { location: 'replace', followsDialog: true },
      ),
    onCreate: act,
  })

  const title = t('LIBRARY.LABELS.LIBRARY', 'Library')
  if (!place && (store.tree.loaded || store.tree.hasFailed)) {
    return (
      <AdminPage title={title}>
        {/* It says whether there is no library, or why none has come. */}
        <LibraryPageTree store={store} onNodeSelected={goTo} />
      </AdminPage>
    )
  }
  const actions = shown.isGone ? [] : listPlaceActions(place, hasAiPictures)
  return (
    <AdminPage
      title={title}
      count={count === undefined || shown.isGone ? undefined : writeCount(count)}
      action={<PlaceActions actions={actions} onAction={act} isDesk={isDesk} />}
    >
      <div className={styles.find}>
        <ClmSearchAutocomplete className={styles.search} searchQueries={searchQueries} onSearch={filters.search} />
        <div className={styles.filters}>
          <ClmContentFilterBar {...filters.bar} hasOrder={isDesk && filters.bar.hasOrder} />
        </div>
      </div>
      <div className={styles.split} data-drop-target={isTarget || undefined} {...dropProps}>
        {isDesk && (
          <div className={styles.aside}>
            <div className={styles.tree}>
              <LibraryPageTree store={store} selectedId={place?.id} onNodeSelected={goTo} />
            </div>
            {openPlace && !findPlaceRefusal(openPlace) && <DropHint name={node?.name} isTarget={isTarget} />}
          </div>
        )}
        <div className={styles.contents}>
          {(isSearching || !isDesk) && (
            <Where
              store={store}
              shown={shown}
              isSearching={isSearching}
              order={!isDesk && filters.bar.hasOrder && <ContentOrder {...filters.bar} />}
            />
          )}
          {!place && !isDesk && <TreeSkeleton />}
          {shown.isGone && <GonePlace onLeave={shown.goToFirst} />}
          {openPlace && (
            <Contents
              key={list}
              store={store}
              selectedNode={openPlace}
              searchQueries={searchQueries}
              filters={filters.list}
              onNodeSelect={(next) => goTo(next)}
              placeMenu={actions}
              onPlaceAction={act}
              onClearSearch={filters.clear}
              onLoaded={({ contents }) => {
                if (contents === undefined) return
                setCounted({ view, count: contents })
                // It may be empty since a colleague has deleted it meanwhile.
                if (count && contents === 0 && openPlace.folderId) void store.refreshFolder(openPlace.folderId)
              }}
            />
          )}
        </div>
      </div>
    </AdminPage>
  )
})

interface WhereProps {
  store: LibraryTreeStore
  shown: ReturnType<typeof useLibraryPlace>
  isSearching: boolean
  /** The button for the order of the list, where it has no other place. */
  order: ReactNode
}

/** In which folder people are, or where they search. */
const Where = observer(function Where({ store, shown, isSearching, order }: WhereProps) {
  const { place, node, searchQueries, goTo, search } = shown
  return (
    <div className={styles.where}>
      {isSearching && searchQueries ? (
        <SearchPlaceFilter store={store} searchQueries={searchQueries} onSearch={search} />
      ) : (
        <PlaceBar
          store={store}
          node={node}
          onGo={goTo}
          renderTree={(onGo) => <LibraryPageTree store={store} selectedId={place?.id} onNodeSelected={onGo} />}
        />
      )}
      {order && <div className={styles.order}>{order}</div>}
    </div>
  )
})

interface ContentsProps extends Omit<ContentListProps, 'selection' | 'nodeLookup'> {
  store: LibraryTreeStore
}

/** What is ticked belongs to one place. */
const Contents = observer(function Contents({ store, ...list }: ContentsProps) {
  const [selection] = useState(() => createLibrarySelection())
  const content = useRef<HTMLDivElement>(null)
  useScrollPlace(content)
  return (
    <div ref={content}>
      <ClmContentList {...list} nodeLookup={store.tree.loaded?.nodeLookup} selection={selection} />
    </div>
  )
})

interface ActionsProps {
  actions: MenuEntry[]
  onAction: (action: string) => void
  isDesk: boolean
}

function PlaceActions({ actions, onAction, isDesk }: ActionsProps) {
  if (actions.length === 0) return null
  const title = t('LIBRARY.ACTIONS.NEW', 'New')
  if (!isDesk) {
    return (
      <Menu title={title} items={actions} onAction={onAction} align="end">
        <IconButton category="primary" size="small" icon={Plus} iconA11yMessage={title} />
      </Menu>
    )
  }
  return (
    <>
      <Menu title={title} items={actions.filter(({ value }) => value !== 'upload')} onAction={onAction} align="end">
        <Button category="secondary" dropdown>
          {title}
        </Button>
      </Menu>
      <PageAction icon={Upload} onClick={() => onAction('upload')}>
        {t('LIBRARY.ACTIONS.ADD_FILES', 'Add files')}
      </PageAction>
    </>
  )
}

const GonePlace = ({ onLeave }: { onLeave: () => void }) => (
  <EmptyState
    role="alert"
    title={t('LIBRARY.LABELS.GONE', 'This folder is gone')}
    text={t('LIBRARY.LABELS.GONE_WHY', 'Somebody has deleted it, or no longer shares it with you.')}
    buttonText={t('LIBRARY.ACTIONS.TO_LIBRARY', 'Go to the library')}
    onButtonClick={onLeave}
  />
)
