import { registerDialogs } from '~/platform/dialogs'

// `data/feeds/feed-settings.ts` declares them.
registerDialogs({
  spacesEditCommunityModal: () => import('./community/community-dialog'),
  spacesEditTopicModal: () => import('./topic/topic-dialog'),
})
