#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>The social missions done.</summary>
public class CompletedSocialMissionResponse
{
    public List<int> completedSocialMissions;
}

/// <summary>The player behind an invitation code.</summary>
public class InviteesUser
{
    public User user;

    /// <summary>That player.</summary>
    public class User
    {
        public int id;
        public string nickname;

        /// <summary>The inviter's tutorial state; the client does not read it.</summary>
        public int tutorial_state;
    }
}

/// <summary>The reference under which support knows the player.</summary>
public struct Contact
{
    /// <summary>Contact id; the support page is opened with it as "contact_id", next to "user_code" and "user_name".</summary>
    public string code;
}
