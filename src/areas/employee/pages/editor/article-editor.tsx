import { useQuery } from '@tanstack/react-query'
import { observer } from 'mobx-react-lite'
import { useEffect, useMemo, useRef, useState } from 'react'
import { articleDrafts } from '~/data/articles/article-drafts'
import { articlePosts, type ArticlePost } from '~/data/pages/article-posts'
import type { Page } from '~/data/pages/page'
import { BackButton } from '~/kit/buttons/back-button'
import { CoveringPage } from '~/kit/layout/covering-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import type { EditorHandle } from '~/kit/rich-text/editor/editor'
import { mediaQueries } from '~/kit/styles/tokens'
import { cancelledBy } from '~/parts/screens/api-client'
import { LoadFailure } from '~/parts/screens/load-failure'
import { isRefusal } from '~/platform/requests/request-service'
import { goBack } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { useVariations, type Variations } from '../languages/use-variations'
import { EditorPanels } from '../panels/editor-panels'
import { createPostDetails } from '../panels/post-details'
import { createPublication } from '../publishing/publication'
import { ArticleBody } from './article-body'
import { Cover } from './cover'
import { EditingContext, type EditorPlace, type Editing, useEditing } from './editing'
import { EditorBar } from './editor-bar'
import { EditorNotices } from './editor-notices'
import { PageEditorSkeleton, StoryEditorSkeleton } from './editor-skeletons'
import * as styles from './editor.css'
import { LanguageSwitch } from './language-switch'
import { ArticleTitleField } from './title-field'

interface Props extends ArticlePost {
  place: EditorPlace
  onShow(place: EditorPlace): void
}

/** Where a page or a story is written, in all of its languages. */
export function ArticleEditor({ postId, postType, place, onShow }: Props) {
  const edited = { postId, postType }
  const {
    data: post,
    error,
    refetch,
  } = useQuery({
    queryKey: ['editedPost', postType, postId],
    queryFn: ({ signal }) => cancelledBy(signal, articlePosts[postType].getPost(postId)),
  })
  const languages = useVariations(edited)
  const title = postType === 'page' ? t('PAGES.EDIT.TITLE', 'Edit page') : t('STORIES.EDIT.TITLE', 'Edit story')
  const reload = () => {
    void refetch()
    languages.reload()
  }
  return (
    <CoveringPage title={title} className={styles.editor}>
      {post && languages.variations ? (
        <OpenPost
          {...edited}
          post={post}
          languages={languages}
          place={place}
          onShow={onShow}
          refresh={() => refetch()}
        />
      ) : (error && !post) || languages.hasFailed ? (
        <MissingPost isRefused={isRefusal(error)} onTryAgain={reload} />
      ) : (
        <LoadingPost postType={postType} />
      )}
    </CoveringPage>
  )
}

export const LoadingPost = ({ postType }: Pick<ArticlePost, 'postType'>) => (
  <>
    <header className={styles.head}>
      <BackButton onClick={() => void goBack()} />
    </header>
    {postType === 'page' ? <PageEditorSkeleton /> : <StoryEditorSkeleton />}
  </>
)

/** Nobody can write over what wasn't read. */
export const MissingPost = ({ isRefused, refusal, onTryAgain }: MissingProps) => (
  <>
    <header className={styles.head}>
      <BackButton onClick={() => void goBack()} />
    </header>
    <div className={styles.scroller}>
      <LoadFailure
        title={t('EMPLOYEEAPP.PAGES.ERRORS.NOT_OPEN', 'The text didn’t open')}
        text={
          isRefused
            ? (refusal ?? t('EMPLOYEEAPP.PAGES.ERRORS.NOT_YOURS', 'It is gone, or you may not change it.'))
            : t('COMMON.LABELS.CHECK_CONNECTION', 'Check your connection and try again.')
        }
        onTryAgain={isRefused ? undefined : onTryAgain}
      />
    </div>
  </>
)

interface MissingProps {
  isRefused: boolean
  /** Why that may be. */
  refusal?: string
  onTryAgain(): void
}

interface OpenProps extends Props {
  post: Page
  languages: Variations
  refresh(): Promise<unknown>
}

function OpenPost({ postId, postType, post, languages, place, onShow, refresh }: OpenProps) {
  const [details] = useState(() => createPostDetails({ postId, postType }, post))
  const [publication] = useState(() => createPublication(post))
  const { items = [], primaryVariation: first } = languages.variations ?? {}
  const isSame = (key: string | undefined) => key?.toLowerCase() === place.language?.toLowerCase()
  const variation =
    items.find(({ languageKey }) => isSame(languageKey)) ?? items.find(({ id }) => id === first?.id) ?? items[0]
  const articleId = variation?.articleId ?? postId
  const draft = useMemo(() => articleDrafts.open(articleId), [articleId])
  useEffect(() => draft.attend(), [draft])

  const editing: Editing = {
    postId,
    postType,
    post,
    refresh,
    languages,
    variation,
    articleId,
    draft,
    articleIds: items.length > 0 ? items.flatMap((one) => one.articleId ?? []) : [postId],
    details,
    publication,
    isFirst: ({ id }) => id === (first?.id ?? items[0]?.id),
    show: onShow,
  }
  return (
    <EditingContext value={editing}>
      <Workspace key={articleId} panel={place.panel} />
      <EditorPanels panel={place.panel} />
    </EditingContext>
  )
}

/** The text in one language, below the bar. */
const Workspace = observer(function Workspace({ panel }: Pick<EditorPlace, 'panel'>) {
  const { postType, draft } = useEditing()
  const body = useRef<EditorHandle>(null)
  const [toolbarPlace, setToolbarPlace] = useState<HTMLElement | null>(null)
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  if (draft.phase === 'failed') return <MissingPost isRefused={isRefusal(draft.failure)} onTryAgain={draft.reload} />
  if (draft.phase === 'loading') return <LoadingPost postType={postType} />

  const title = <ArticleTitleField onEnter={() => body.current?.focus()} />
  const language = !isDesk && <LanguageSwitch />
  return (
    <>
      <EditorBar panel={panel} />
      <div className={styles.scroller}>
        <div className={styles.paper}>
          {isDesk && <div ref={setToolbarPlace} className={styles.deskTools} />}
          {postType === 'page' ? (
            <>
              <div className={styles.above}>
                {language}
                <Cover />
              </div>
              {title}
            </>
          ) : (
            <>
              {language}
              {title}
              <div className={styles.above}>
                <Cover />
              </div>
            </>
          )}
          <ArticleBody ref={body} toolbarPlace={toolbarPlace} />
        </div>
      </div>
      <EditorNotices />
      {!isDesk && <div ref={setToolbarPlace} className={styles.tools} />}
    </>
  )
})
