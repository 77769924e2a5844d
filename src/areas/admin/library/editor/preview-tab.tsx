import type { Content } from '~/data/library/content'
import { libraryService } from '~/data/library/library-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { widerStack } from '~/kit/styles/arranging.css'
import { AuthoredText } from '~/parts/texts/authored-text'
import * as styles from './editor.css'
import { StoredPreview } from './stored-preview'

/** A content as its readers see it, with its article. */
export function PreviewTab({ content }: { content: Content }) {
  // Most have none, and one that doesn't come is no reason to hide the content.
  const { result: article } = useLoaded(() => libraryService.getContentArticle(content.id))
  return (
    <div className={widerStack}>
      <StoredPreview content={content} />
      {article?.text && <AuthoredText html={article.text} className={styles.article} />}
    </div>
  )
}
