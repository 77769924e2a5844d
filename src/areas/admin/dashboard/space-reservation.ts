import { clmLibraryService } from '~/data/library/clm-library-service'
import type { CardTemplate } from '~/data/library/content'
import { libraryService } from '~/data/library/library-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import type { Product, ProductButton } from './products'

/** The cards that tell at a room's door, or for a whole floor, what is free. */
export interface SpaceTemplates {
  room?: CardTemplate
  scheduleBoard?: CardTemplate
}

export const productsWidgetSpaceReservation = ({ room, scheduleBoard }: SpaceTemplates): Product => ({
  header: t('DASHBOARD.SPACES.TITLE', 'Room reservations'),
  subheader: t('DASHBOARD.SPACES.LEAD', 'Show at the door which rooms are free, and who comes next'),
  listItems: [
    t('DASHBOARD.SPACES.SIGNS', 'Room signs'),
    t('DASHBOARD.SPACES.BOARDS', 'Schedule boards'),
    t('DASHBOARD.SPACES.CALENDARS', 'Calendar integrations'),
  ],
  icon: 'images/lgcta/space-cta.svg',
  buttons: [
    ...createFrom(room, t('DASHBOARD.SPACES.CREATE_ROOM', 'Create a room card')),
    ...createFrom(scheduleBoard, t('DASHBOARD.SPACES.CREATE_BOARD', 'Create a schedule board')),
  ],
})

const createFrom = (template: CardTemplate | undefined, label: string): ProductButton[] =>
  template ? [{ label, start: () => clmLibraryService.createCardFrom(template) }] : []

const types = { room: 'orvanti.card.room', scheduleBoard: 'orvanti.card.schedule.board' }

/** Never rejects: without templates there is nothing to begin a card with. Asks only for those who could use them. */
export async function getSpaceTemplates(): Promise<SpaceTemplates> {
  if (!permissionHelper.isLibraryEditor()) return {}
  try {
    const filters = [{ key: 'cardtemplatetypekeys', value: Object.values(types).join(',') }]
    return chooseTemplates((await libraryService.getCardTemplates({ filters })).items)
  } catch {
    return {}
  }
}

/** The plain theme of a type goes before the others; among those the server's order holds. */
export function chooseTemplates(templates: readonly CardTemplate[]): SpaceTemplates {
  const firstOf = (type: string) => {
    const ofType = templates.filter(({ cardTemplateType }) => cardTemplateType?.key === type)
    return ofType.find(({ key }) => key === 'Base-Theme') ?? ofType[0]
  }
  return { room: firstOf(types.room), scheduleBoard: firstOf(types.scheduleBoard) }
}
