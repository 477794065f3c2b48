/*
 * Asks the server for the events, in one answer read into Evt.
 */
using Marrowby;
using Model;

namespace Api;

public sealed class EvtApi : ServerApi
{
    public static Promise<Evt> Load() => Get<Evt>("/api/event_data");
}
