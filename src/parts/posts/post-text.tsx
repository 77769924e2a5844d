import type { FeedPost } from '~/data/posts/post'
import { RichTextViewer } from '~/kit/rich-text/viewer'
import { AuthoredText } from '~/parts/texts/authored-text'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { readRichText, type RichTextContent } from '~/platform/texts/rich-text'
import * as styles from './post-text.css'

interface Cut {
  /** Ends after a few lines, as in a card. */
  isCut?: boolean
}

interface Props extends Cut {
  post: Pick<FeedPost, 'captionContent' | 'article' | 'caption'>
}

/** What people have written in a post, as they formatted it. */
export function PostText({ post: { captionContent, article, caption }, isCut }: Props) {
  if (captionContent?.contentType === FeedConnectorEnums.PostFormat.RichText) {
    return <FormattedWords content={captionContent.content} isCut={isCut} />
  }
  if (article) return <AuthoredText html={article} className={lookOf(isCut)} />
  return caption ? <PlainWords text={caption} isCut={isCut} /> : null
}

/** A comment or an answer, as it is stored: formatted, or plain text. */
export function StoredText({ text, isCut }: { text: string } & Cut) {
  const content = readRichText(text)
  return content ? <FormattedWords content={content} isCut={isCut} /> : <PlainWords text={text} isCut={isCut} />
}

const FormattedWords = ({ content, isCut }: { content: RichTextContent } & Cut) => (
  <RichTextViewer content={content} headingLevel={3} className={lookOf(isCut)} />
)

const PlainWords = ({ text, isCut }: { text: string } & Cut) => (
  <p className={`${styles.plain} ${lookOf(isCut)}`} dir="auto">
    {text}
  </p>
)

const lookOf = (isCut = false) => `${styles.text} ${isCut ? styles.cut : ''}`
