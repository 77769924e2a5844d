import { useState } from 'react'
import type { ArticlePost } from '~/data/pages/article-posts'
import type { Screens } from '~/parts/screens/screen-registry'
import { ArticleEditor } from './editor/article-editor'
import type { EditorPlace } from './editor/editing'

/** The editor on somebody else's page, whose address isn't ours. */
export const PageEdit = ({ postType = 'page', ...edited }: Screens['pageEdit']) => (
  <MountedEditor key={edited.postId} {...edited} postType={postType} />
)
export const StoryEdit = (edited: Screens['storyEdit']) => (
  <MountedEditor key={edited.postId} {...edited} postType="story" />
)

function MountedEditor({ postId, postType, language }: Screens['storyEdit'] & Pick<ArticlePost, 'postType'>) {
  const [place, setPlace] = useState<EditorPlace>({ language })
  return (
    <ArticleEditor
      postId={postId}
      postType={postType}
      place={place}
      onShow={(next) => setPlace((before) => ({ ...before, ...next }))}
    />
  )
}
