/*
 * Saves the code of each given place as a picture and then closes the dialog. Pressing the button
 * first has the link store read the links of all places, then passes each link to saveCode in
 * turn. Success ends in a toast and onLeave; a failure at any step ends in an error toast and
 * leaves the dialog open for another attempt.
 */
import { useState } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter } from '~/kit/overlays/dialog-parts'
import { saveCode } from '~/parts/codes/saved-code'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createCodeLinks } from './code-links'

interface Props {
  places: readonly Resource[]
  onLeave(): void
}

/** In place of printing, for the phone's app. */
export function SaveCodes({ places, onLeave }: Props) {
  // The function itself is passed, not its result, so React calls it for the first render only and
  // one store serves every attempt.
  const [links] = useState(createCodeLinks)
  const [isSaving, setIsSaving] = useState(false)
  const count = places.length

  const save = async () => {
    setIsSaving(true)
    try {
      // Has to be awaited before the loop, which takes each place's link from the same store with
      // find.
      await links.read(places)
      let file: string | undefined
      // One after the other: the phone writes a file for each.
      for (const place of places) file = await saveCode(links.find(place), place.name || place.id)
      // A single picture is opened at once, if saveCode gave its path. With several, only the last
      // path is still in the variable, and none is opened.
      if (count === 1 && file) await mobileAppHelper.openLocalFile(file)
      notificationHelper.showSuccess(
        t('RESERVATIONS.QR.SAVED', '{{count | one: # code is | other: # codes are}} among this phone’s files now.', {
          count,
        }),
      )
      onLeave()
    } catch {
      notificationHelper.showError(t('RESERVATIONS.QR.NOT_SAVED', 'Not all codes were saved. Please try again.'))
      // Only a failure frees the button again. After success it stays busy while onLeave closes
      // the dialog.
      setIsSaving(false)
    }
  }
  return (
    <>
      <ModalBody>
        <p>
          {t(
            'RESERVATIONS.QR.NO_PRINTER',
            'The app can’t print. It saves each code as a picture, which you can send to a computer or a printer.',
          )}
        </p>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={onLeave}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button loading={isSaving} onClick={() => void save()}>
          {t('RESERVATIONS.QR.SAVE', 'Save {{count | one: # code | other: # codes}}', { count })}
        </Button>
      </ModalFooter>
    </>
  )
}
