import type { Organisation } from '../core/data'
import { providerPerson } from './provider-person'

export const records: Organisation = {
  providerPeople: [
    providerPerson('Maya', 'Okafor', 'House'),
    providerPerson('Jonas', 'Lindqvist', 'Design'),
    // Nobody has added these two to the organisation yet.
    providerPerson('Ines', 'Barroso', 'Design'),
    providerPerson('Tomasz', 'Wilk', 'Canteen'),
  ],
}
