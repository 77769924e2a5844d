/** The sub-types of rooms, of spaces and of all other places on a floor plan. */
export const FloorplanEditorEnums = {
  POIs: {
    Room: {
      Room: 'Room',
      MeetingRoom: 'MeetingRoom',
      Office: 'Office',
      PhoneBooth: 'PhoneBooth',
      TrainingRoom: 'TrainingRoom',
    },
    Space: { Desk: 'Desk', OpenTable: 'OpenTable', Lounge: 'Lounge' },
    POI: {
      Entrance: 'Entrance',
      Elevator: 'Elevator',
      Stairs: 'Stairs',
      Restroom: 'Restroom',
      Kitchen: 'Kitchen',
      Printer: 'Printer',
      Parking: 'Parking',
      Locker: 'Locker',
      MaintenanceRoom: 'MaintenanceRoom',
    },
  },
} as const
