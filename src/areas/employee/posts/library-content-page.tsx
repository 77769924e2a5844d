import { SquarePen } from 'lucide-react'
import { useEffect, useEffectEvent } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import { libraryService } from '~/data/library/library-service'
import { browseNavbarService } from '~/data/navigation/navbar-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { EmployeePage } from '~/kit/layout/employee-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { isProductivityCard } from '~/parts/library/preview/previewed-content'
import { ShownContent } from '~/parts/library/preview/shown-content'
import { RecordFailure } from '~/parts/screens/record-failure'
import { AuthoredText } from '~/parts/texts/authored-text'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './library-content-page.css'
import { useContentRemoval } from './use-content-removal'

interface Props {
  contentId: string
  /** The post that the link was about too, and that isn't there. */
  missingPostId?: string
}

/** A content of the library that no post is about. Contents that were made of a post lead to that one. */
export function LibraryContentPage({ contentId, missingPostId }: Props) {
  const { result: content, failure, hasFailed, reload } = useLoaded(() => readContent(contentId))
  useContentRemoval(contentId)
  const postId = content?.isPost && content.metadata.find(({ key }) => key === 'PostId')?.value
  const isPost = Boolean(postId) && postId !== missingPostId
  const openPost = useEffectEvent(() => {
    if (postId) routerService.makeWayFor({ state: 'browse.content', params: { pid: postId } })
  })
  useEffect(() => {
    if (isPost) openPost()
  }, [isPost])
  const title = content?.name
  useEffect(() => {
    if (title) browseNavbarService.setView({ title })
  }, [title])

  if (hasFailed) return <RecordFailure isPage failure={failure} onTryAgain={reload} />
  return (
    <EmployeePage title={title}>
      {!content || isPost ? (
        <Skeleton height={480} borderRadius={28} />
      ) : (
        <ContentInFull key={content.updatedAt} content={content} onEdit={reload} />
      )}
    </EmployeePage>
  )
}

function ContentInFull({ content, onEdit }: { content: Content; onEdit(): void }) {
  // Most contents have none, and one that doesn't come is no reason to hide the content.
  const { result: article } = useLoaded(() => libraryService.getContentArticle(content.id))
  const canEdit = permissionHelper.canWrite(content.permission)
  const edit = async () => {
    await clmLibraryService.openContentEditor({ content: { id: content.id } })
    // The server takes a moment to make a new picture of it.
    setTimeout(onEdit, 500)
  }
  return (
    <article className={styles.content}>
      <ShownContent
        content={content}
        options={{ useImagePreview: isProductivityCard(content), useImagePreviewForStaticCard: true }}
      />
      {article?.text && <AuthoredText html={article.text} />}
      {canEdit && (
        <Button category="secondary" icon={SquarePen} className={styles.edit} onClick={edit}>
          {t('COMMON.ACTIONS.EDIT', 'Edit')}
        </Button>
      )}
    </article>
  )
}

async function readContent(contentId: string): Promise<Content> {
  const content = await libraryService.getContent(contentId)
  if (!content) throw new Error('The library has nothing to say about this content.')
  return content
}
