/*
 * Shows what stands in for an empty list of spaces, with a picture, a title and a text that depend
 * on the view. The texts are looked up by the view, and the button appears only for those who may
 * create something.
 */
import { EmptyState } from '~/kit/lists/states/empty-state'
import { t } from '~/platform/texts/texts'
import type { SpaceView } from './space-views'

/** What would be here, and how people begin. Without `onCreate` they may not. */
export function NoSpaces({ view, onCreate }: { view: SpaceView; onCreate?: () => void }) {
  // The button's text is taken out of the rest, because spreading it along would give a button to
  // people without `onCreate` too.
  const { buttonText, ...texts } = getTexts()[view]
  return <EmptyState {...texts} buttonText={onCreate && buttonText} onButtonClick={onCreate} />
}

/**
 * A function, so that `t` runs with each rendering and not once when the module loads. It needs an
 * entry for each view.
 */
const getTexts = () => ({
  communities: {
    imageSrc: 'images/lgcta/communities-cta.svg',
    title: t('SPACES.EMPTY.COMMUNITIES', 'No Communities'),
    text: t(
      'SPACES.EMPTY.COMMUNITIES_TEXT',
      'Engage in collaboration within our  community space, designed to foster connections, share insights, and enhance teamwork among employees.',
    ),
    buttonText: t('SPACES.ACTIONS.CREATE_COMMUNITY', 'Create Community'),
  },
  topics: {
    imageSrc: 'images/lgcta/topics-cta.svg',
    title: t('SPACES.EMPTY.TOPICS', 'No Topics'),
    text: t('SPACES.EMPTY.TOPICS_TEXT', 'Topics spaces help structure and organize pages for better discoverability.'),
    buttonText: t('SPACES.ACTIONS.CREATE_TOPIC', 'Create Topic'),
  },
  all: {
    imageSrc: 'images/lgcta/space-cta.svg',
    title: t('SPACES.EMPTY.SPACES', 'No Spaces'),
    text: t(
      'SPACES.EMPTY.SPACES_TEXT',
      'Spaces are used to organizes content and people, fostering community and knowledge sharing within your organization.',
    ),
    buttonText: t('SPACES.ACTIONS.CREATE', 'Create Space'),
  },
})
