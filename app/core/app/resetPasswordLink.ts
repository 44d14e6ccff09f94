/** The token of a mailed reset link; null for any other link and for links of other hosts. */
export function resetPasswordToken(link: string, serverAddress: string): string | null {
  try {
    if (new URL(link).origin !== new URL(serverAddress).origin || !link.includes('reset-password')) return null;
    const query = link.split('#')[0].split('?').slice(1).join('?');
    const pair = query.split('&').find((entry) => entry.startsWith('token='));
    return pair ? decodeURIComponent(pair.slice('token='.length)) || null : null;
  } catch {
    return null; // Not an address, or badly encoded.
  }
}
