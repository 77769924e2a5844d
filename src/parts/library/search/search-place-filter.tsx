import { FolderSearch } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { readLibraryQuery, writeLibraryQuery } from '~/data/library/library-query'
import { placeIds } from '~/data/library/library-places'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import { TextButton } from '~/kit/buttons/text-button'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { t } from '~/platform/texts/texts'
import { ClmLibraryTree } from '../tree/library-tree'
import { isFolder, type LibraryTreeStore } from '../tree/library-tree-store'

interface Props {
  store: LibraryTreeStore
  searchQueries: string
  onSearch: (searchQueries: string) => void
}

/** Narrows a search to one library, or to a folder with all below it. */
export const SearchPlaceFilter = observer(function SearchPlaceFilter({ store, searchQueries, onSearch }: Props) {
  const query = readLibraryQuery(searchQueries)
  const placeId = query.folderId ?? query.libraryId
  const searchIn = (node: LibraryTreeNode | undefined) => {
    const place = node && (isFolder(node) ? { folderId: node.id } : { libraryId: node.id })
    onSearch(writeLibraryQuery({ ...query, folderId: undefined, libraryId: undefined, ...place }))
  }
  const choosePlace = (close: () => void) => (
    <PlaceChooser
      store={store}
      placeId={placeId}
      onChoose={(node) => {
        close()
        searchIn(node)
      }}
    />
  )
  return (
    <PanelFilter
      icon={FolderSearch}
      name={store.findNode(placeId)?.name ?? everywhere()}
      isOn={placeId !== undefined}
      title={t('LIBRARY.LABELS.SEARCH_IN', 'Search in')}
      picker={choosePlace}
    />
  )
})

interface ChooserProps extends Pick<Props, 'store'> {
  placeId: string | undefined
  /** Nothing for all libraries. */
  onChoose: (node?: LibraryTreeNode) => void
}

const PlaceChooser = ({ store, placeId, onChoose }: ChooserProps) => (
  <>
    {placeId && <TextButton onClick={() => onChoose()}>{everywhere()}</TextButton>}
    <ClmLibraryTree
      store={store}
      selectedId={placeId}
      options={{ hideRecent: true }}
      // What others share lies in many libraries.
      onNodeSelected={(node) => node.id !== placeIds.shared && onChoose(node)}
    />
  </>
)

const everywhere = () => t('LIBRARY.LABELS.EVERYWHERE', 'All libraries')
