#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A letter of the mailbox, with what is attached.</summary>
public struct Letter
{
    public int id;
    public string title;
    public string message;

    /// <summary>Attached item (master item row).</summary>
    public int? mstItemId;

    public int? mstItemAmount;

    /// <summary>Attached coins.</summary>
    public int? money;

    public int? crystal;

    /// <summary>Attached decoration (master facility row).</summary>
    public int? mstDecorationFacilityId;

    public int? mstDecorationFacilityAmount;

    /// <summary>When it was sent.</summary>
    public GameTime sendAt;

    /// <summary>Already received; the client sets it when it receives the letter.</summary>
    public bool read;
}

/// <summary>A notice of the operator.</summary>
public class Announcement
{
    /// <summary>The announcement's id, used to fetch its detail.</summary>
    public int id;

    /// <summary>The tab the announcement belongs to.</summary>
    public AnnouncementCategory category;

    public string title;

    /// <summary>Start of the announcement's period.</summary>
    public GameTime startAt;

    public GameTime endAt;

    /// <summary>
    /// The banner image: a path on the content host, joined to the content host's base address with "/"; empty for
    /// none.
    /// </summary>
    public string imagePath;

    /// <summary>The sort weight.</summary>
    public int priority;

    /// <summary>The announcement belongs to an event.</summary>
    public bool eventFlg;

    /// <summary>
    /// A crystal roulette that the announcement advertises; when that roulette is active and carries the king-trend
    /// mark and a related event, its king-trend banner is shown with the announcement.
    /// </summary>
    public int? oprRouletteId;
}

/// <summary>The body of a notice.</summary>
public class AnnouncementDetail
{
    /// <summary>The body text.</summary>
    public string description;

    /// <summary>A page to open for more.</summary>
    public string htmlLink;

    /// <summary>The place in the town that the announcement's button leads to.</summary>
    public AnnouncementCameraTarget cameraTarget;

    public string[] imagePaths;

    /// <summary>An event page to open.</summary>
    public string eventUrl;
}

/// <summary>Which notices the player wants. All but the hours switch one kind on.</summary>
public struct Notification
{
    /// <summary>Quiet hours are on.</summary>
    public bool silentFlg;

    /// <summary>Hour at which the quiet period starts.</summary>
    public int silentStartHour;

    /// <summary>Hour at which the quiet period ends.</summary>
    public int silentEndHour;

    public bool information;
    public bool birth;

    /// <summary>Finished constructions.</summary>
    public bool facilityBuilt;

    public bool kingOrder;
    public bool princessOrder;
    public bool cart;
    public bool school;
    public bool voyageEvent;
    public bool voyageArrival;

    /// <summary>Voyages that cannot continue.</summary>
    public bool voyageImpossible;

    public bool mine;
    public bool mountain;
    public bool sea;
    public bool parade;
    public bool business;
    public bool ship;
    public bool exam;
    public bool graduate;
    public bool nursery;
    public bool tutor;
    public bool treeFacility;
    public bool crops;
    public bool egg;
    public bool milk;
    public bool wool;
    public bool manufacturer;
}

/// <summary>One kind of notice, as the settings handle it. Never on the wire.</summary>
public struct NotificationParam
{
    /// <summary>The form field name under which the kind's flag is sent ("information", "birth", ...).</summary>
    public string key;

    /// <summary>Writes the kind's flag in the notice model.</summary>
    public Action<bool> setter;

    /// <summary>Reads the kind's flag.</summary>
    public Func<bool> getter;
}
