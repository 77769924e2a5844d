import { observer } from 'mobx-react-lite'
import { postClient } from '~/data/posts/post-client'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import type { HomeWidgetProps } from '../widget-contract'
import { PostShelf } from './post-shelf'

/** The posts that somebody has kept for later. The rest of them is on their own page. */
export default observer(function BrowseHomeBookmarksWidget(properties: HomeWidgetProps<'Bookmarks'>) {
  const id = permissionHelper.getCurrentUserId()
  const hasPage = featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppBookmarks)
  return (
    <PostShelf
      {...properties}
      load={readBookmarks}
      mobileLayout={properties.widget.config.data.mobileLayout}
      linkText={t('EMPLOYEEAPP.HOME.LINKS.ALL_BOOKMARKS', 'All bookmarks')}
      linkSref={id && hasPage ? { state: 'browse.userprofile', params: { id, path: 'bookmarks' } } : null}
    />
  )
})

const readBookmarks = () => postClient.getMyBookmarkPosts({ limit: 6 }).map(({ items }) => items)
