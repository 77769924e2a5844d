import { Headphones, Pause, Play } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { Button } from '~/kit/buttons/button'
import { Pressable } from '~/kit/buttons/pressable'
import { Spinner } from '~/kit/feedback/spinner'
import { Icon } from '~/kit/icons/icon'
import { PictureFrame } from '~/kit/media/picture-frame'
import { cutOff } from '~/kit/styles/text.css'
import { mediaPlayer, type NarratedPost } from '~/parts/media/media-player'
import { narrationOf } from '~/parts/media/narration'
import { PostLink } from '~/parts/posts/card/post-link'
import { standInOf } from '~/parts/posts/post-stand-ins'
import { feedOfPost, titleOfPost } from '~/parts/posts/post-words'
import type { Screens } from '~/parts/screens/screen-registry'
import { t } from '~/platform/texts/texts'
import * as styles from './digest-widget.css'

/** The news of late, to listen to: one by one, or all while somebody does something else. */
export default observer(function DigestWidget({
  digest,
  initialDigestPreferences,
  preferredLanguage,
}: Screens['digestWidget']) {
  useEffect(() => mediaPlayer.takePreferences(initialDigestPreferences), [initialDigestPreferences])
  const items = digest.map((post) => toItem(post, preferredLanguage))
  return (
    <div className={styles.digest}>
      <ul className={styles.posts}>
        {digest.map((post, index) => (
          <li key={post.id}>
            <DigestPost post={post} items={items} index={index} />
          </li>
        ))}
      </ul>
      <Button category="secondary" size="small" icon={Headphones} onClick={() => mediaPlayer.play(items)}>
        {t('EMPLOYEEAPP.DIGEST.PLAY_ALL', 'Play all')}
      </Button>
    </div>
  )
})

interface PostProps {
  post: FeedPost
  /** All of them: after this one the next is read. */
  items: readonly NarratedPost[]
  index: number
}

const DigestPost = observer(function DigestPost({ post, items, index }: PostProps) {
  const item = items[index]
  const isOn = item !== undefined && mediaPlayer.isAt(item.id, item.itemContext)
  const { state } = mediaPlayer.getState()
  const isPlaying = isOn && state === 'playing'
  const title = titleOfPost(post)
  return (
    <article className={styles.post}>
      <Pressable
        className={styles.opening}
        aria-label={
          isPlaying
            ? t('EMPLOYEEAPP.DIGEST.PAUSE', 'Pause “{{title}}”', { title })
            : t('EMPLOYEEAPP.DIGEST.LISTEN', 'Listen to “{{title}}”', { title })
        }
        onClick={() => (isOn ? mediaPlayer.toggle() : mediaPlayer.play(items, index))}
      >
        <PictureFrame
          className={styles.picture}
          imageSrc={postHelper.getPostCoverImage(post)?.thumbnailUrl}
          kind={standInOf(post) ?? 'document'}
        />
        <span className={isOn ? styles.markThatIsOn : styles.mark}>
          {isOn && state === 'loading' ? <Spinner /> : <Icon path={isPlaying ? Pause : Play} size={20} />}
        </span>
      </Pressable>
      <div>
        <h3 className={styles.title} dir="auto">
          <PostLink post={post}>{title}</PostLink>
        </h3>
        <p className={`${styles.feed} ${cutOff}`} dir="auto">
          {feedOfPost(post)?.name}
        </p>
      </div>
    </article>
  )
})

/** In the language in which the person reads, where the post has it. */
function toItem(post: FeedPost, language: string | undefined): NarratedPost {
  const variationId = post.variations.find(({ languageKey }) => languageKey === language)?.id
  return narrationOf({
    postId: post.id,
    variationId: variationId === post.id ? undefined : variationId,
    title: titleOfPost(post),
    feedIds: post.feeds.map(({ id }) => id),
  })
}
