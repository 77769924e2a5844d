import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from './times'

/** Something that can be ordered with a room. */
export interface WorkplaceService extends Stored {
  name: string
  status: 'Active' | 'Inactive'
}

export interface ServiceMenu extends Stored {
  name: string
  serviceId: string
  status: 'Active' | 'Inactive'
}

const kitchen = idOf('service Harbour kitchen')
const technicians = idOf('service Stage and sound')

export const workplaceServices: WorkplaceService[] = [
  { id: kitchen, name: 'Harbour kitchen', status: 'Active', ...madeDaysAgo(800) },
  { id: technicians, name: 'Stage and sound', status: 'Active', ...madeDaysAgo(410) },
]

export const serviceMenus: ServiceMenu[] = [
  menu('Breakfast', kitchen),
  menu('Lunch buffet', kitchen),
  menu('Cake and coffee', kitchen),
  menu('Small stage', technicians),
  menu('Microphones', technicians),
]

function menu(name: string, serviceId: string): ServiceMenu {
  return { id: idOf(`menu ${name}`), name, serviceId, status: 'Active', ...madeDaysAgo(200) }
}
