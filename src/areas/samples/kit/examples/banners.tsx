/*
 * Shows the banner in four variants: one with an icon and no type, one with a button inside, a
 * positive one and a negative one. Three are static; the one with the button is its own component,
 * so a click redraws that banner alone and not the whole grid.
 */
import { Armchair, Eye, EyeOff } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { BannerAlert } from '~/kit/media/banner-alert'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Feedback', title: 'Banners', Example: Banners }

function Banners() {
  return (
    <StateGrid>
      <State name="Something to know" wide>
        <BannerAlert
          iconPath={Armchair}
          message="Others can take it after this time. In April, that was 38 desks a week."
        />
      </State>
      <State name="With something to do" wide>
        <FacesBanner />
      </State>
      <State name="Went well" wide>
        <BannerAlert type="positive" message="Everybody who was invited has answered." />
      </State>
      <State name="Went wrong" wide>
        <BannerAlert type="negative" message="Harbour House doesn’t answer. Your reservations are safe." />
      </State>
    </StateGrid>
  )
}

/**
 * One flag picks the icon, the message and the button's words, so the three can't contradict each
 * other. The message tells the present state while the button names the opposite step: at first
 * faces are hidden and it reads “Show faces”.
 */
function FacesBanner() {
  const [areHidden, setAreHidden] = useState(true)
  return (
    <BannerAlert
      type="warning"
      iconPath={areHidden ? EyeOff : Eye}
      message={areHidden ? 'Once you save, people see “Taken” instead of a face.' : 'Everybody sees who sits where.'}
    >
      <Button category="blind" size="small" onClick={() => setAreHidden(!areHidden)}>
        {areHidden ? 'Show faces' : 'Hide faces'}
      </Button>
    </BannerAlert>
  )
}
