import { modalHelper } from '~/data/dialogs/modal-helper'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { getTopicCollection } from '~/data/feeds/topic-client'
import type { EntryChanges } from '~/data/feeds/topic-collection'
import { tellOfSpace } from '~/parts/feeds/space-changes'
import { ovQueryClient } from '~/parts/screens/query-client'
import { modalService } from '~/platform/dialogs'
import { saveOnce } from '~/platform/requests/lost-answers'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { findPlace, type SitemapNode } from './sitemap-nodes'

/** What people do with the sitemap on show. Each is a request of its own, so that what others do meanwhile stays. */
export function createSitemapActions(topicId: string, nodes: readonly SitemapNode[]) {
  const save = async (request: PromiseLike<unknown>): Promise<void> => {
    try {
      await request
      tellOfSpace(topicId)
    } catch (failure) {
      tellFailure(failure)
    }
    // Also after a failure: somebody else may have changed it.
    await ovQueryClient.invalidateQueries({ queryKey: ['topicCollection', topicId] })
  }
  const change = ({ id }: SitemapNode, changes: EntryChanges) =>
    save(topicApiService.changeCollectionEntry(topicId, id, changes))

  const askForName = async (name: string | null, send: (name: string) => PromiseLike<unknown>): Promise<void> => {
    const title = name
      ? t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.RENAME_GROUP', 'Rename the group')
      : t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.NEW_GROUP', 'New group')
    const callback = async (typed: string) => void (await send(typed))
    const typed = await modalHelper.openRenameModal({ name, options: { title, callback } }).catch(() => undefined)
    if (typed) await save(Promise.resolve())
  }
  const remove = async (node: SitemapNode): Promise<void> => {
    const isSure = await modalService.confirm({
      title: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.REMOVE_TITLE', 'Remove this page from the topic?'),
      content: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.REMOVE_TEXT', '‘{{name}}’ stays wherever else it is.', {
        name: escapeHtml(node.name),
      }),
      confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
      isDestructive: true,
    })
    if (isSure) await save(topicApiService.deletePagesFromTopic(topicId, [node.item.referenceId ?? '']))
  }

  return {
    addPages: async (): Promise<void> => {
      const pages = await modalService.ask({
        component: 'pagesPagePicker',
        size: 'pages-page-picker',
        resolve: { model: { excludeFeedIds: topicId } },
      })
      const ids = (pages ?? []).map(({ id }) => id)
      if (ids.length > 0) await save(topicApiService.addPagesToTopic(topicId, ids))
    },
    addGroup(): Promise<void> {
      const isNew = (id: string | undefined) => !nodes.some((node) => node.id === id)
      const add = saveOnce(
        (name: string) => topicApiService.addCollectionEntry(topicId, { name, parentId: null, position: 0 }),
        async (name) =>
          (await getTopicCollection(topicId)).items.find((entry) => entry.name === name && isNew(entry.item.id)),
      )
      return askForName(null, add)
    },

    /** Into a group, or right behind a page. */
    drop(node: SitemapNode, onto: SitemapNode): Promise<void> {
      if (!onto.item.referenceId) return change(node, { parentId: onto.id })
      const { parentId = null, siblings = [] } = findPlace(nodes, onto.id) ?? {}
      const others = siblings.filter(({ id }) => id !== node.id)
      return change(node, { parentId, position: others.indexOf(onto) + 1 })
    },
    /** Null for the top. */
    moveTo: (node: SitemapNode, parentId: string | null) => change(node, { parentId }),

    run(node: SitemapNode, action: string): Promise<void> {
      const { index = 0, parentId = null } = findPlace(nodes, node.id) ?? {}
      if (action === 'up') return change(node, { parentId, position: index - 1 })
      if (action === 'down') return change(node, { parentId, position: index + 1 })
      if (action === 'show' || action === 'hide') return change(node, { isDisabled: action === 'hide' })
      if (action === 'delete') return save(topicApiService.deleteCollectionEntry(topicId, node.id))
      if (action === 'remove') return remove(node)
      return askForName(node.name, (name) => topicApiService.changeCollectionEntry(topicId, node.id, { name }))
    },
  }
}
