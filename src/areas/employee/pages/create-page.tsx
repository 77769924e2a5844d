import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { ArticleType } from '~/data/pages/article-posts'
import { CoveringPage } from '~/kit/layout/covering-page'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { isRefusal } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { LoadingPost, MissingPost } from './editor/article-editor'
import { editor } from './editor/editor.css'
import { createNewPost } from './new-post'

/** Stands there until a new page or story can be written. */
export default function CreatePage() {
  const { state, params } = useCurrentStateAndParams()
  const postType = state.name === 'browseStoryCreate' ? 'story' : 'page'
  const feedIds = String(params.feedIds ?? '')
  return <PlacedScreen Screen={NewPost} properties={{ postType, feedIds: feedIds.split(',').filter(Boolean) }} />
}

const NewPost = observer(function NewPost({ postType, feedIds }: { postType: ArticleType; feedIds: string[] }) {
  const [{ state, create, begin }] = useState(() => createNewPost(postType, feedIds))
  useEffect(() => begin(), [begin])
  const title = postType === 'page' ? t('PAGES.EDIT.NEW', 'New page') : t('STORIES.EDIT.NEW', 'New story')
  return (
    <CoveringPage title={title} className={editor}>
      {state.failure ? (
        <MissingPost
          isRefused={isRefusal(state.failure)}
          refusal={t('EMPLOYEEAPP.PAGES.ERRORS.MAY_NOT_CREATE', 'You have no place yet where you may write one.')}
          onTryAgain={() => void create()}
        />
      ) : (
        <LoadingPost postType={postType} />
      )}
    </CoveringPage>
  )
})
