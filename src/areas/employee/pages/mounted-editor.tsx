import { useState } from 'react'
import type { Screens } from '~/parts/screens/screen-registry'
import { ArticleEditor } from './editor/article-editor'
import type { EditorPlace } from './editor/editing'

/** The editor on somebody else's page, whose address isn't ours. */
export const PageEdit = ({ postId, language }: Screens['pageEdit']) => (
  <MountedEditor key={postId} postId={postId} postType="page" language={language} />
)
export const StoryEdit = ({ postId, language }: Screens['storyEdit']) => (
  <MountedEditor key={postId} postId={postId} postType="story" language={language} />
)

function MountedEditor({ postId, postType, language }: Screens['pageEdit'] & { postType: 'page' | 'story' }) {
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
