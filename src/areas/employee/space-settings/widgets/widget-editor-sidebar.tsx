import { observable, toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CommunityWidget } from '~/data/feeds/community'
import { toHomepageWidget } from '~/data/feeds/community-widgets'
import { getWidgetNameByType } from '~/data/theme/widget-labels'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Drawer } from '~/kit/overlays/drawer'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { withoutEmptyShortcuts } from '~/parts/widget-forms/shortcuts'
import { WidgetForm } from '~/parts/widget-forms/widget-form'
import type { WayOut } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { deepCopy } from '~/platform/records'
import { t } from '~/platform/texts/texts'

interface Props {
  widget: CommunityWidget
  isNew: boolean
  onApply(widget: CommunityWidget): void
  onCancel(): void
}

/** Edits a copy of a widget: each opening begins with how it is in the list. */
export const WidgetEditorSidebar = observer(function WidgetEditorSidebar({ widget, isNew, onApply, onCancel }: Props) {
  // What was open in the settings is filled in already, so only what people do counts as a change.
  const [before] = useState(() => ({ ...toHomepageWidget(widget), name: widget.name }))
  const [edited] = useState(() => observable(deepCopy(before)))
  const [isBusy, setIsBusy] = useState(false)
  const isChanged = !isDeepEqual(toJS(edited), before)

  const leave = async (way: WayOut) => {
    if (way === 'cancel' || !isChanged || (await askToLeave())) onCancel()
  }
  const apply = () => {
    const { name, config, variations } = withoutEmptyShortcuts(toJS(edited))
    onApply({ ...widget, name, config, variations })
  }
  return (
    <Drawer show width={520} onClose={(way) => void leave(way)}>
      <ModalHeader>{before.name || getWidgetNameByType(widget.type)}</ModalHeader>
      <ModalBody>
        <WidgetForm widget={edited} size={widget.columnIndex === 1 ? 'large' : 'small'} onBusy={setIsBusy} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={onCancel}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={isBusy || !(isChanged || isNew)} onClick={apply}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </Drawer>
  )
})
