import { useMutation, useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { articleDrafts } from '~/data/articles/article-drafts'
import { documentApiService } from '~/data/articles/document-api-service'
import { articlePosts, type ArticlePost } from '~/data/pages/article-posts'
import type { PostVariations, Variation, VariationJob } from '~/data/pages/page'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import type { ArticleEnums } from '~/platform/enums/article-enums'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import type { ValueOf } from '~/platform/enums/value-of'
import { isRecord } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import type { StreamMessage } from '~/platform/streams/stream-message'
import { nameLanguage } from '~/platform/texts/languages-helper'
import { t } from '~/platform/texts/texts'
import { findVariationJobs, hasLanguage, type SyncItem } from './variation-jobs'

const keyOf = ({ postId, postType }: ArticlePost) => ['variations', postType, postId]

export type Visibility = ValueOf<typeof ArticleEnums.VariationVisibility>

/** As they were read last. */
export const findVariations = (post: ArticlePost) => ovQueryClient.getQueryData<PostVariations>(keyOf(post))

/** The languages of a post. */
export const useVariationsQuery = (post: ArticlePost) =>
  useQuery<PostVariations>({
    queryKey: keyOf(post),
    queryFn: async ({ signal }) =>
      withVisibility(await cancelledBy(signal, articlePosts[post.postType].getVariations(post.postId))),
    enabled: post.postId !== '',
  })

/** Some servers say only with a text itself whether people see it. */
async function withVisibility(variations: PostVariations): Promise<PostVariations> {
  const read = async (one: Variation): Promise<Variation> => {
    if (one.visibility || !one.articleId || one.id === variations.primaryVariation?.id) return one
    const { visibility } = await documentApiService.getArticle(one.articleId).catch(() => one)
    return { ...one, visibility }
  }
  return { ...variations, items: await Promise.all(variations.items.map(read)) }
}

/** The languages of the post that somebody edits, and what can be done with them. People hear of it when something fails. */
export function useVariations(post: ArticlePost) {
  const { postId, postType } = post
  const client = articlePosts[postType]
  const query = useVariationsQuery(post)
  const jobs = findVariationJobs(post)
  useEffect(() => void jobs.look(), [jobs])

  /** Translations are made of what the server has of the first language. */
  const saveFirst = () => saveTexts(post, [query.data?.primaryVariation?.articleId ?? postId])
  const add = useChange(
    async ({ languageKeys, autoSync }: { languageKeys: readonly string[]; autoSync: boolean }) => {
      await saveFirst()
      await jobs.createVariations(languageKeys, autoSync)
    },
  )
  const sync = useChange(async (texts: readonly SyncItem[]) => {
    await saveFirst()
    await jobs.syncVariations(texts)
  })
  const stop = useChange(jobs.stopJob)
  const first = useChange((languageKey: string) => client.setPrimaryVariation(postId, languageKey))
  const begin = useChange((languageKey: string) => client.createPrimaryVariation(postId, languageKey))
  const copy = useChange(async ({ id, articleId, title }: { id: string; articleId: string; title: string }) => {
    await saveTexts(post, [articleId])
    return client.copyVariation(postId, id, title)
  })
  const remove = useChange((articleId: string) => documentApiService.deleteArticle(articleId))
  const show = useChange(({ articleId, visibility }: { articleId: string; visibility: Visibility }) =>
    documentApiService.patchArticle(articleId, { visibility }),
  )
  return {
    variations: query.data,
    isLoadingVariations: query.isPending,
    hasFailed: query.isError && !query.data,
    reload: () => void query.refetch(),
    /** Changes in place. */
    runningJobs: jobs.runningJobs,
    findRunningArticleJob: ({ articleId, languageKey }: Pick<Variation, 'articleId' | 'languageKey'>) =>
      jobs.runningJobs.find(
        (job) => job.items.some((item) => item.articleId === articleId) || hasLanguage(job, languageKey),
      ),
    createVariations: add.run,
    isCreatingVariations: add.isPending,
    syncVariations: sync.run,
    isRequestingVariationSync: sync.isPending,
    stopJob: stop.run,
    isStoppingJob: stop.isPending,
    createPrimaryVariation: begin.run,
    isCreatingPrimaryVariation: begin.isPending,
    setPrimaryVariation: first.run,
    copyVariation: copy.run,
    deleteVariation: remove.run,
    updateVisibility: show.run,
  }
}

export type Variations = ReturnType<typeof useVariations>

/** `run` answers what came of it, or false after people have been told that it failed. */
function useChange<Input, Answer>(change: (input: Input) => PromiseLike<Answer>) {
  const { mutateAsync, isPending } = useMutation({
    mutationFn: async (input: Input) => change(input),
    onSuccess: () => ovQueryClient.invalidateQueries({ queryKey: ['variations'] }),
    onError: (failure) => tellFailure(failure),
  })
  return { run: (input: Input) => mutateAsync(input).then((answer) => answer ?? true, () => false as const), isPending }
}

/** Brings every word of these texts to the server, or rejects with what people have to do first. */
export async function saveTexts(post: ArticlePost, articleIds: readonly string[]): Promise<void> {
  const before = articleIds.map((id) => articleDrafts.open(id).revision)
  if (await articleDrafts.save(articleIds)) return
  const undecided = articleIds.find((id) => articleDrafts.open(id).newer)
  if (!undecided) {
    const refused = articleIds.map((id) => articleDrafts.open(id)).find(({ state }) => state === 'refused')
    if (refused) throw sayRefused(refused.failure)
    const isNewer = articleIds.some((id, index) => articleDrafts.open(id).revision !== before[index])
    throw isNewer ? sayNewer() : sayNotSaved()
  }
  const { items = [] } = findVariations(post) ?? {}
  const languageKey = items.find(({ articleId }) => articleId === undecided)?.languageKey
  throw items.length > 1 && languageKey
    ? t(
        'EMPLOYEEAPP.PAGES.ERRORS.TWO_TEXTS_IN',
        'There are two texts in {{language}}. Please say there first which one you want to go on with.',
        { language: nameLanguage(languageKey) },
      )
    : t(
        'EMPLOYEEAPP.PAGES.ERRORS.TWO_TEXTS',
        'There are two texts. Please say first which one you want to go on with.',
      )
}

const sayNewer = () =>
  t(
    'EMPLOYEEAPP.PAGES.ERRORS.NEWER_TEXT',
    'A colleague has changed the text meanwhile. Please read it, then try again.',
  )

/** Another try would change nothing. */
export const sayRefused = (failure: unknown): string =>
  readFailure(failure) ??
  t('EMPLOYEEAPP.PAGES.ERRORS.REFUSED', 'The server doesn’t take your text. It is safe on this device.')

export const sayNotSaved = () =>
  t('EMPLOYEEAPP.PAGES.ERRORS.NOT_SAVED', 'Not all of your text is on the server yet. Please try again in a moment.')

/** Milliseconds. */
const pauseBetweenLooks = 300

/** How far a job is. Each of its messages says so, and some people get none. */
export function useVariationJob(post: ArticlePost, job: VariationJob): VariationJob {
  const { postId, postType } = post
  const { jobId } = job
  useEffect(() => {
    const hear = ({ jobId: id, result, ...message }: StreamMessage) => {
      if (id !== jobId) return
      const news = { ...message, ...(isRecord(result) && result) } as Partial<VariationJob>
      ovQueryClient.setQueryData<VariationJob | null>([...keyOf({ postId, postType }), 'jobs', jobId], (before) => ({
        jobId,
        items: news.items ?? before?.items ?? [],
        progress: news.progress ?? before?.progress ?? 0,
      }))
    }
    const { VariationJob: topic } = MessageStreamingConstants.Topics
    messageStreamingService.subscribeTopic(topic, hear)
    return () => messageStreamingService.unsubscribeTopic(topic, hear)
  }, [postId, postType, jobId])
  const { data } = useQuery({
    queryKey: [...keyOf(post), 'jobs', jobId],
    queryFn: async () => (await articlePosts[postType].getVariationJobById(postId, jobId)) ?? null,
    refetchInterval: ({ state }) => (state.data?.progress === 1 ? false : pauseBetweenLooks),
  })
  return data ?? job
}
