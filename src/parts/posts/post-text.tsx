import type { FeedPost } from '~/data/posts/post'
import { RichTextWithMentions } from '~/parts/mentions/rich-text-with-mentions'
import { AuthoredText } from '~/parts/texts/authored-text'
import { readRichText, type RichTextContent, richTextOf } from '~/platform/texts/rich-text'
import * as styles from './post-text.css'
import { PostLinkClickTracker } from './usage/post-link-click-tracker'

interface Cut {
  /** Ends after a few lines, as in a card. */
  isCut?: boolean
}

interface Props extends Cut {
  post: Pick<FeedPost, 'id' | 'captionContent' | 'article' | 'caption'>
}

/** What people have written in a post, as they formatted it. Counts which of its links they follow. */
export const PostText = ({ post, isCut }: Props) => (
  <PostLinkClickTracker postId={post.id}>
    <Words post={post} isCut={isCut} />
  </PostLinkClickTracker>
)

function Words({ post: { captionContent, article, caption }, isCut }: Props) {
  const content = richTextOf(captionContent)
  if (content) return <FormattedWords content={content} isCut={isCut} />
  if (article) return <AuthoredText html={article} className={lookOf(isCut)} />
  return caption ? <PlainWords text={caption} isCut={isCut} /> : null
}

/** A comment or an answer, as it is stored: formatted, or plain text. */
export function StoredText({ text, isCut }: { text: string } & Cut) {
  const content = readRichText(text)
  return content ? <FormattedWords content={content} isCut={isCut} /> : <PlainWords text={text} isCut={isCut} />
}

const FormattedWords = ({ content, isCut }: { content: RichTextContent } & Cut) => (
  <RichTextWithMentions content={content} headingLevel={3} className={lookOf(isCut)} />
)

const PlainWords = ({ text, isCut }: { text: string } & Cut) => (
  <p className={`${styles.plain} ${lookOf(isCut)}`} dir="auto">
    {text}
  </p>
)

const lookOf = (isCut = false) => `${styles.text} ${isCut ? styles.cut : ''}`
