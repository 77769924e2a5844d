import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Everybody, to be searched. It keeps what is chosen in the address of the page of people. */
    peopleDirectory: object
    /** Somebody with their posts. */
    userProfile: { id: string }
    /** The same, where people arrange their own page. */
    newUserProfile: { id: string }
  }
}

registerScreens({
  peopleDirectory: () => import('./people-directory').then(({ PeopleDirectory }) => ({ default: PeopleDirectory })),
  userProfile: () => import('./user-profile').then(({ UserProfile }) => ({ default: UserProfile })),
  newUserProfile: () => import('./new-user-profile').then(({ NewUserProfile }) => ({ default: NewUserProfile })),
})
