/*
 * Holds the GraphQL documents for registering a device and applying a home setup, each typed with
 * its answer and its variables. The answers are unions, so each document asks for `__typename`, by
 * which the caller tells success from refusal, and inline fragments pick the fields of a member.
 * The type arguments are written by hand, so a field added to a document has to be added to its
 * record too.
 */
import { graphql } from '../../../core/http/graphql-client.service';
import {
  AddDeviceResult,
  ApplyHomeSetupResult,
  HomeLumoConnectionStatusResult,
  HomeSetupInfoResult,
  RegistrationInfoResult,
} from './crumbo-records';

interface WithCode {
  serial: string;
  authCode: string;
}

/**
 * The passcode is a number because the documents declare it as Int!. The authCode of the other
 * kind is a String!, which keeps the leading zeros of a code like "0042".
 */
interface WithPasscode {
  serial: string;
  passcode: number;
}

/**
 * Spliced into both registration queries. A member of the union that has no fragment still
 * arrives, with its `__typename` alone.
 */
const REFUSALS = '... on DeviceNotFoundError { message } ... on UnsupportedDeviceError { message }';
/**
 * The whole selection of both add mutations. A refusal brings just its type name, so there is no
 * message to show from it.
 */
const ADDED = '__typename ... on AddDeviceSuccess { deviceSerial deviceType }';

export const DEVICE_REGISTRATION_INFO = graphql<{ deviceRegistrationInfo?: RegistrationInfoResult }, WithCode>(`
  query DeviceRegistrationInfo($serial: String!, $authCode: String!) {
    deviceRegistrationInfo(serial: $serial, authCode: $authCode) {
      __typename
      ... on DeviceRegistrationInfo {
        deviceSerial
        deviceType
        ownership { __typename }
        pendingConsents { __typename partner }
      }
      ${REFUSALS}
    }
  }
`);

export const MATTER_REGISTRATION_INFO = graphql<
  { matterDeviceRegistrationInfo?: RegistrationInfoResult },
  WithPasscode
>(`
  query MatterDeviceRegistrationInfo($serial: String!, $passcode: Int!) {
    matterDeviceRegistrationInfo(serial: $serial, passcode: $passcode) {
      __typename
      ... on DeviceRegistrationInfo {
        deviceSerial
        deviceType
        homeHasBridgeLumo { __typename }
      }
      ${REFUSALS}
    }
  }
`);

/**
 * The totals come only with HomeSetupInfoFound. Each of the two other members brings a message
 * instead.
 */
export const HOME_SETUP_INFO = graphql<{ homeSetupInfo?: HomeSetupInfoResult }, { serial: string }>(`
  query HomeSetupInfo($serial: String!) {
    homeSetupInfo(serial: $serial) {
      __typename
      ... on HomeSetupInfoFound {
        totalRooms
        totalDevices
      }
      ... on HomeSetupInfoNotFound {
        message
      }
      ... on HomeIsNotEmpty {
        message
      }
    }
  }
`);

/**
 * Takes no variables, so the request itself does not name a home. HomeNotFoundError has no
 * fragment and is known by its type name.
 */
export const CONNECTION_STATUS = graphql<{ homeLumoConnectionStatus?: HomeLumoConnectionStatusResult }>(`
  query HomeLumoConnectionStatus {
    homeLumoConnectionStatus {
      __typename
      ... on HomeLumoConnectionStatus {
        isAnyDeviceConnected
        tbrs {
          deviceType
          connected
          serialNumber
        }
      }
    }
  }
`);

export const ADD_DEVICE = graphql<{ addDevice?: AddDeviceResult }, WithCode>(`
  mutation AddDevice($serial: String!, $authCode: String!) {
    addDevice(serial: $serial, authCode: $authCode) { ${ADDED} }
  }
`);

export const ADD_MATTER_DEVICE = graphql<{ addMatterDevice?: AddDeviceResult }, WithPasscode>(`
  mutation AddMatterDevice($serial: String!, $passcode: Int!) {
    addMatterDevice(serial: $serial, passcode: $passcode) { ${ADDED} }
  }
`);

/**
 * Both codes are optional because one input serves both kinds of device: { serial, authCode:
 * "0042" } for one, { serial, passcode: 1234 } for the other.
 */
export const APPLY_HOME_SETUP = graphql<
  { applyHomeSetup?: ApplyHomeSetupResult },
  { ownershipDevice: { serial: string; authCode?: string; passcode?: number } }
>(`
  mutation applyHomeSetup($ownershipDevice: OwnershipValidationDevice!) {
    applyHomeSetup(ownershipDevice: $ownershipDevice) {
      __typename
      ... on ApplyHomeSetupSuccess {
        totalRooms
        totalDevices
      }
      ... on ApplyHomeSetupError {
        message
      }
    }
  }
`);
