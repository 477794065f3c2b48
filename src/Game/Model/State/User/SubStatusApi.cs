/*
 * Sends the praisable choice by PATCH, passing null instead of a form for false.
 */
using Marrowby;
using R3;

namespace Api;

public sealed class SubStatusApi : ServerApi
{
    /// <summary>An empty form means no.</summary>
    public static Promise<Unit> Update(bool changedPraisable) =>
        Patch("/api/sub_status", changedPraisable ? new HTTPForm { { "praisable", "True" } } : null).AsUnit();
}
