import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { cssColorOf, storedColorOf } from '~/kit/styles/color'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { RazColorPicker } from './color-picker'
import type { OfferedIcon } from './icon-choice'
import { RazIconPicker } from './icon-picker'

interface Look {
  /** As servers store it. */
  color?: string
  icon: OfferedIcon
}

interface Props {
  title: string
  label: string
  icons: readonly OfferedIcon[]
  /** Banners. */
  areWide?: boolean
  /** Whether people can bring a picture of their own. */
  allowUpload?: boolean
  look: Look
  /** In which signs are painted as long as nobody has chosen a colour, as CSS writes it. */
  defaultColor?: string
  /** The organisation’s own, offered first. */
  brandColor?: string
  /** Saves the choice, and closes the dialog. It stays when that fails. */
  onSave(look: Look): PromiseLike<unknown>
  dismiss(): void
}

/** Chooses a colour and a picture. */
export function IconDialog({ title, label, look, defaultColor = '', brandColor, onSave, dismiss, ...picker }: Props) {
  const [color, setColor] = useState(look.color ? cssColorOf(look.color) : '')
  const [icon, setIcon] = useState(look.icon)
  const [isSaving, setIsSaving] = useState(false)
  const save = async () => {
    setIsSaving(true)
    try {
      await onSave({ color: color && storedColorOf(color), icon })
    } catch {
      setIsSaving(false)
      notificationHelper.showError()
    }
  }
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody className={widerStack}>
        <RazColorPicker selectedColor={color} brandColor={brandColor} onChange={(choice) => setColor(choice.color)} />
        <RazIconPicker
          {...picker}
          label={label}
          selectedIcon={icon}
          selectedColor={color || defaultColor}
          onChange={setIcon}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={dismiss}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button loading={isSaving} onClick={() => void save()}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}
