/*
 * Shows the user card with complete, partial and very long data, each time on the surface it has
 * when it opens beside a name. All that a card displays is passed in as props. One sample user is
 * the base for two more, and three of the four cards share one link.
 */
import { MicroProfileCard } from '~/parts/users/micro-profile-card'
import { routerService } from '~/platform/router/router'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'
import { floatingCard } from './micro-profile.css'

export const example: KitExample = { group: 'People and media', title: 'User cards', Example: UserCards }

/**
 * Two other cards spread this user first and then replace the name, avatar, job title and e-mail.
 * The order matters: with the spread last, these values would win again. Fields that are not
 * replaced, such as the location, carry over, so a change here shows on three cards.
 */
const hannah = {
  id: 'hannah',
  name: 'Hannah Vogt',
  avatar: pictureOf('Hannah Vogt'),
  email: 'hannah.vogt@pellandry.example',
  jobTitle: 'Site manager, Mill Yard',
  location: 'Mill Yard',
}

/**
 * The cards differ in what is left out. The one without pictures has a null avatar and no
 * background. The third user is written out in full instead of spread, because the spread would
 * bring the e-mail and job title along. The last card gets no userProfileHref and so has no
 * profile to lead to.
 */
function UserCards() {
  // The router builds the address from the name of the route, so no path is written out here.
  const profileHref = routerService.getHref('browse.people')
  return (
    <StateGrid>
      <State name="Shows everything">
        <div className={floatingCard}>
          <MicroProfileCard user={hannah} backgroundImageUrl={pictureOf('Mill Yard')} userProfileHref={profileHref} />
        </div>
      </State>
      <State name="Without pictures">
        <div className={floatingCard}>
          <MicroProfileCard
            user={{
              ...hannah,
              name: 'Samir Haddad',
              avatar: null,
              jobTitle: 'Goods in',
              email: 'samir.haddad@pellandry.example',
            }}
            userProfileHref={profileHref}
          />
        </div>
      </State>
      <State name="Keeps e-mail and job to themselves">
        <div className={floatingCard}>
          <MicroProfileCard
            user={{ id: 'kofi', name: 'Kofi Mensah', avatar: pictureOf('Kofi Mensah'), location: 'Harbour House' }}
            backgroundImageUrl={pictureOf('Harbour House')}
            userProfileHref={profileHref}
          />
        </div>
      </State>
      <State name="Long names, and no profile to go to">
        <div className={floatingCard}>
          <MicroProfileCard
            user={{
              ...hannah,
              name: 'Maria-Magdalena von Hohenstein-Wittgenstein',
              avatar: null,
              jobTitle: 'Deputy head of goods in, returns, repairs and everything else that arrives by boat',
              email: 'maria-magdalena.von.hohenstein-wittgenstein@pellandry.example',
            }}
            backgroundImageUrl={pictureOf('Old Town')}
          />
        </div>
      </State>
    </StateGrid>
  )
}
