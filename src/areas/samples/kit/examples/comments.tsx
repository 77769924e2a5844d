/*
 * Shows the comments below real posts, one tab for news and one for a question. The posts are
 * loaded once through the post client, ranked by their comments, and handed to a screen that reads
 * them again through the post query.
 */
import type { FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { ContentFooter } from '~/parts/comments/content-footer'
import { usePostQuery } from '~/parts/posts/cache/post-queries'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { KitExample } from '../kit-example'

export const example: KitExample = { group: 'People and media', title: 'Comments and answers', Example: Comments }

/** Those with the most talk below them. */
async function readPosts() {
  // Ranks no more than these hundred posts, so a busier one beyond them isn’t found.
  const { items } = await postClient.getPosts({ limit: 100 })
  const byTalk = items.toSorted((one, other) => commentsOf(other) - commentsOf(one))
  const isQuestion = ({ postType }: FeedPost) => postType === FeedEnums.PostType.Question
  // The list is sorted, so find gives the busiest of each kind. A kind without posts gives
  // undefined and is dropped, which leaves no tab for it.
  return [byTalk.find((post) => !isQuestion(post)), byTalk.find(isQuestion)].filter((post) => post !== undefined)
}
/**
 * A post without a summary counts as zero.
 */
const commentsOf = ({ commentSummary }: FeedPost) => commentSummary?.totalCount ?? 0

function Comments() {
  const posts = useLoaded(readPosts).result ?? []
  // Nothing is drawn while the posts load, nor when none were found.
  if (posts.length === 0) return null
  return (
    <Tabs>
      <TabList aria-label="Posts">
        {posts.map(({ id, postType }) => (
          <Tab key={id}>{postType === FeedEnums.PostType.Question ? 'A question' : 'News'}</Tab>
        ))}
      </TabList>
      <TabPanels>
        {posts.map((post) => (
          <TabPanel key={post.id}>
            <PlacedScreen Screen={BelowPost} properties={{ post }} />
          </TabPanel>
        ))}
      </TabPanels>
    </Tabs>
  )
}

function BelowPost({ post }: { post: FeedPost }) {
  // The loaded post fills the query at first, so the footer has something to draw at once; later
  // data from the query replaces it.
  const { data = post } = usePostQuery(post.id, { initialData: post })
  return <ContentFooter post={data} />
}
