import type { Organisation } from '../core/data'
import { onDay, quarterFromNow } from '../core/times'
import { hannah, isla, jonas } from '../people/pellandry'
import { meetingElsewhere } from './meeting'

const soon = (minutes: number, length = 60) => [quarterFromNow(minutes), quarterFromNow(minutes + length)] as const
const on = (day: number, from: string, to: string) => [onDay(day, from), onDay(day, to)] as const

/** Some of them were called by people whom nobody knows here. */
export const records: Organisation = {
  calendarMeetings: [
    meetingElsewhere('Pilots and tugs', 'lighthouse@tidetable.example', soon(120), jonas.email),
    meetingElsewhere('Tide tables for next year', 'lighthouse@tidetable.example', on(1, '10:00', '11:30'), jonas.email),
    meetingElsewhere(
      'Harbour master visits',
      'sandbank@tidetable.example',
      on(2, '14:00', '15:00'),
      'master@harbour.example',
    ),
    meetingElsewhere('Wool for the winter', 'carding-room@almanac.example', soon(180, 90), hannah.email),
    meetingElsewhere('Night shift hands over', 'carding-room@almanac.example', on(1, '22:00', '24:00'), hannah.email),
    meetingElsewhere('Fish & chips', 'cork@daybook.example', on(1, '12:00', '13:00'), isla.email),
  ],
}
