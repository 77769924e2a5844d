import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { mediaQueries } from '~/kit/styles/tokens'
import { PostFilterChips } from './post-filter-chips'
import { type PostFilterProps, PostFiltersButton } from './post-filter-form'

/** Stands above a list of posts, with a button for its filters where a `PostFilterForm` has no room beside the list. */
export function PostListBar({ kinds, value, onChange, children, ...bar }: PostFilterProps & ListBarProps) {
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const filtering = { kinds, value, onChange }
  return (
    <>
      {/* The filters are named below it, and cleared there. */}
      <ListBar
        {...bar}
        value={{ ...value, filters: [] }}
        onChange={(query) => onChange({ ...query, filters: value.filters })}
      >
        {!hasRoom && <PostFiltersButton {...filtering} />}
        {children}
      </ListBar>
      <PostFilterChips {...filtering} />
    </>
  )
}
