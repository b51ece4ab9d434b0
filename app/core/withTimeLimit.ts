/** Ends a request when it takes too long. Reading the answer belongs to `work`, for that can take as long. */
export async function withTimeLimit<Result>(ms: number, work: (signal: AbortSignal) => Promise<Result>) {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), ms);
  try {
    return await work(limit.signal);
  } finally {
    clearTimeout(timer);
  }
}
