import { registerDialogs } from '~/platform/dialogs'

// `data/feeds/feed-settings.ts` declares them: `spacesEditCommunityModal` and `spacesEditTopicModal`.
registerDialogs({})
