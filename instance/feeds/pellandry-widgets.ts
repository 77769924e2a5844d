import type { CommunityWidget } from '~/data/feeds/community'
import type { WidgetData } from '~/data/theme/homepage'
import { idOf } from '../core/ids'

/** As the settings of a community write one. */
const widget = <Type extends keyof WidgetData>(
  type: Type,
  name: string,
  data: WidgetData[Type],
  { height = 0, ...more }: Partial<CommunityWidget> & { height?: number } = {},
): CommunityWidget => ({
  id: idOf(`widget ${name}`),
  type,
  name,
  columnIndex: 2,
  config: {
    data,
    display: {
      title: { show: true },
      placement: { mobileHeight: 0, mobileColumnHeight: height, smallColumnHeight: height, largeColumnHeight: height },
    },
  },
  ...more,
})

export const runnersWidgets: CommunityWidget[] = [
  widget(
    'Shortcuts',
    'Before you run',
    {
      layout: 'List',
      shortcuts: [
        {
          title: 'Tides at the quay',
          link: 'https://tides.example/harbour',
          icon: 'icon-widget-map',
          variations: [{ languageKey: 'de', title: 'Gezeiten am Kai' }],
        },
        { title: 'Lockers and showers', link: '/console/#!/browse/home', icon: 'icon-lock' },
        { title: 'Who brings water?', link: 'mailto:runners@pellandry.example', icon: 'icon-email' },
      ],
    },
    { variations: [{ languageKey: 'de', name: 'Vor dem Lauf' }] },
  ),
  widget('Stats', 'In figures', {}),
]

export const kilnWidgets: CommunityWidget[] = [
  widget('Banner', 'The kiln today', {
    contentType: 'Media',
    mediaCollection: [{ contentId: idOf('content Lunch for everybody') }],
  }),
  widget(
    'WebFrame',
    'Next firing',
    {
      dataType: 'Html',
      html: '<p style="font: 16px/1.5 sans-serif">The kiln is lit on Thursday at six, and opened on Saturday at noon.</p>',
    },
    { height: 88 },
  ),
  widget('Stats', 'In figures', {}, { isDisabled: true }),
]
