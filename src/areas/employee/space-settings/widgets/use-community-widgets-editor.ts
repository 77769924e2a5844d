import { toJS } from 'mobx'
import type { Community, CommunityWidget } from '~/data/feeds/community'
import { communityApiService } from '~/data/feeds/community-api-service'
import { toHomepageWidget } from '~/data/feeds/community-widgets'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { useSaveCommunityWidgets } from '~/parts/communities/community-queries'
import { byItem } from '~/platform/changes'
import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { useSpaceDraft } from '../space-draft'

interface WidgetList {
  widgets: readonly CommunityWidget[]
}

/** What somebody makes of the widgets of a community. All go together when they save, with what others have changed. */
export function useCommunityWidgetsEditor(community: Community) {
  const { mutateAsync: saveWidgets } = useSaveCommunityWidgets()
  const communityId = community.id
  const draft = useSpaceDraft<Community, WidgetList, Partial<WidgetList>>(
    community,
    { read, joins: { widgets: byItem<CommunityWidget>(({ id }) => id) } },
    {
      readAgain: () => communityApiService.getCommunity(communityId),
      save: ({ widgets }) =>
        widgets
          ? saveWidgets({ communityId, widgets: widgets.map(toSent) })
          : communityApiService.getCommunity(communityId),
    },
  )
  const getWidgets = () => toJS(draft.model.widgets)
  const replaceAll = (widgets: readonly CommunityWidget[]) => change(draft.model, { widgets })
  const changeOne = (id: string, changes: Partial<CommunityWidget>) =>
    replaceAll(getWidgets().map((widget) => (widget.id === id ? { ...widget, ...changes } : widget)))
  const inColumn = (columnIndex: number) => getWidgets().filter((widget) => widget.columnIndex === columnIndex)
  return {
    draft,
    inColumn,
    reorder(columnIndex: number, from: number, to: number): void {
      const column = inColumn(columnIndex)
      const moved = column[from]
      if (!moved) return
      const next = column.toSpliced(from, 1).toSpliced(to, 0, moved).values()
      replaceAll(
        getWidgets().map((widget) => (widget.columnIndex === columnIndex ? (next.next().value ?? widget) : widget)),
      )
    },
    /** It comes last there. */
    moveTo(columnIndex: number, widget: CommunityWidget): void {
      const others = getWidgets().filter(({ id }) => id !== widget.id)
      replaceAll([...others, { ...widget, columnIndex }])
    },
    setDisabled: ({ id }: CommunityWidget, isDisabled: boolean) => changeOne(id, { isDisabled }),
    remove: ({ id }: CommunityWidget) => replaceAll(getWidgets().filter((widget) => widget.id !== id)),
    /** Takes over what somebody has made of one, or a new one. */
    apply(widget: CommunityWidget): void {
      if (getWidgets().some(({ id }) => id === widget.id)) changeOne(widget.id, widget)
      else replaceAll([...getWidgets(), widget])
    },
  }
}

/** Nobody sees it before it is applied. */
export const makeCommunityWidget = (type: string, columnIndex: number): CommunityWidget => ({
  id: generateGuid(),
  type,
  columnIndex,
  config: {
    ...(type === 'Banner' && { data: { contentType: 'Media' } }),
    display: {
      // A picture speaks for itself.
      title: { show: type !== 'Banner' },
      placement: { mobileHeight: 0, mobileColumnHeight: 0, smallColumnHeight: 0, largeColumnHeight: 0 },
    },
  },
})

const read = ({ widgets = [] }: Community): WidgetList => ({ widgets })

/** Pictures go as references. */
const toSent = (widget: CommunityWidget): CommunityWidget =>
  widget.config?.data && ['Shortcuts', 'Banner'].includes(widget.type)
    ? { ...widget, config: homepageHelper.initWidgetConfigPatchPayload(toHomepageWidget(widget)) }
    : widget
