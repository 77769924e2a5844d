import type { ManagingAction } from '~/data/posts/managing/posts-menu'
import { canEdit } from '~/data/posts/post-actions'
import { postsHelper } from '~/data/posts/managing/posts-helper'
import type { FeedPost } from '~/data/posts/post'
import { openPost } from '~/data/posts/post-viewer'
import { PostEnums } from '~/platform/enums/post-enums'
import { mergePages } from './merge-pages'

type Posts = readonly FeedPost[]

/** Does with posts what somebody has chosen in their menu. Answers whether they are all changed. */
export const actOnPosts = async (action: ManagingAction, posts: Posts): Promise<boolean> =>
  (await actions[action](posts)) === true

const one =
  (act: (post: FeedPost) => Promise<void>) =>
  async ([post]: Posts) =>
    post && act(post)

const actions: Readonly<Record<ManagingAction, (posts: Posts) => Promise<boolean | void>>> = {
  edit: one(postsHelper.openEditPost),
  preview: one(openPost),
  copyLink: one(postsHelper.copyLink),
  feature: postsHelper.featurePosts,
  unfeature: postsHelper.unfeaturePosts,
  publish: postsHelper.publishPosts,
  unpublish: postsHelper.unpublishPosts,
  merge: (posts) => mergePages(posts.map((post) => ({ id: post.id, title: postsHelper.getPostName(post) }))),
  delete: postsHelper.deletePosts,
}

/** What a tap on its row does: people go on writing a draft, and read everything else. */
export const openManagedPost = (post: FeedPost): Promise<void> =>
  post.status === PostEnums.Status.Draft && canEdit(post) ? postsHelper.openEditPost(post) : openPost(post)
