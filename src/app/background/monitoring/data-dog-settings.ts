/** How this application is known to the monitoring service. */
export const DATADOG_SETTINGS = {
  applicationId: '5d0c7a94-1e3b-4f62-9a8d-7b2c6e90f143',
  clientToken: 'pub7c1e4a90b3d2f6585e0a9c7d4b1f3e62',
  site: 'datadoghq.eu',
  service: 'webapp_main',
  sessionSampleRate: 100,
  sessionReplaySampleRate: 100,
  startSessionReplayRecordingManually: true,
  trackUserInteractions: false,
  trackAnonymousUser: false,
  trackViewsManually: true,
  defaultPrivacyLevel: 'allow',
} as const;
