const PASSWORD = 'Listen123';

type Send = (path: string, body: object) => Promise<{ status: number; reply: any }>;

/** Signs in to an account of the sample library. Gives the session in the form that the app stores. */
export async function requestSession(send: Send, email: string): Promise<string> {
  const { reply } = await send('/api/no-auth/signin', { email, password: PASSWORD });
  if (!reply.result) throw new Error(`${email} cannot sign in: ${JSON.stringify(reply)}`);
  const { refreshToken } = reply.result;
  const renewed = await send('/auth/v1/token?grant_type=refresh_token', { refresh_token: refreshToken });
  if (renewed.status !== 200) throw new Error(`The session of ${email} could not be renewed`);
  return JSON.stringify(renewed.reply);
}
