import { Trip } from '../model/office'
import { RawMap } from '../model/record'
import { clientWrite, read, write } from './operation'
import { pageOf, wholeRecord } from './result'

export const getEgressList = read('v1/office/trip/getEgress', pageOf(Trip))
export const getTripShow = read('v1/office/trip/show/', wholeRecord)
export const storeTrip = clientWrite('v1/office/trip/store')
export const updateTrip = clientWrite('v1/office/trip/update', { showError: true })
export const deleteTrip = write('v1/office/trip/delete/')
export const clockTrip = clientWrite('v1/office/trip/clockIn', { showError: true })

export const getSchedule = read('v1/office/schedule/scheduleList', pageOf(RawMap))
export const getDetail = read('v1/office/schedule/getDetail/', wholeRecord)
export const storeSchedule = clientWrite('v1/office/schedule/create')
export const editSchedule = clientWrite('v1/office/schedule/update', { showError: true })
export const deleteSchedule = write('v1/office/schedule/delete/', { showError: true })

export const getMyMessage = read('v1/system/message', pageOf(RawMap))
