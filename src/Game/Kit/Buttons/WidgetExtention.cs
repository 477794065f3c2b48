using Marrowby.Engine;
using R3;

namespace Marrowby;

public static class WidgetExtention
{
    /// <summary>Gives a value for each click until the subscription is disposed.</summary>
    public static Observable<Unit> AsObservable(this Button button) => Listen(button.Click);

    /// <summary>Gives a value for each change until the subscription is disposed.</summary>
    public static Observable<Unit> AsObservable(this Toggle toggle) => Listen(toggle.Change);

    private static Observable<Unit> Listen(EventList events) => Observable.FromEvent(events.Add, events.Remove);
}
