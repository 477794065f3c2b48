using Marrowby;
using R3;

namespace Model;

/// <summary>The rules of the drum.</summary>
public interface IOprGarapon
{
    /// <summary>Null when the server has no drum.</summary>
    IOprGaraponSetting? Setting { get; }

    /// <summary>Null until they have been asked for.</summary>
    IReadOnlyList<IOprGaraponPrize>? Prizes { get; }

    /// <summary>Null until they have been asked for.</summary>
    IReadOnlyList<IOprGaraponSisterWord>? SisterWords { get; }
}

/// <summary>What can be asked of the drum's operators. After a failure the lists stay as they were.</summary>
public interface IOprGaraponAction
{
    Promise<Unit> UpdatePrizes();

    Promise<Unit> UpdateSisterWords();
}

/// <summary>Price and limit of the drum's points.</summary>
public interface IOprGaraponSetting
{
    int RequiredGaraponPoint { get; }

    int LimitGaraponPoint { get; }
}

/// <summary>A line of one of the two hostesses.</summary>
public interface IOprGaraponSisterWord
{
    GaraponSisterWordCategory Category { get; }

    GaraponSisterWordType WordType { get; }

    GaraponSisterWordCharacterType CharacterType { get; }

    string Word { get; }

    GaraponSisterWordActionType ActionType { get; }
}

/// <inheritdoc cref="IOprGarapon"/>
public sealed class OprGarapon(Data.OprGarapon? data) : IOprGarapon, IOprGaraponAction
{
    public IOprGaraponSetting? Setting { get; } = data?.setting is { } setting ? new OprGaraponSetting(setting) : null;

    public IReadOnlyList<IOprGaraponPrize>? Prizes { get; private set; }

    public IReadOnlyList<IOprGaraponSisterWord>? SisterWords { get; private set; }

    public Promise<Unit> UpdatePrizes() =>
        Api.OprGaraponApi.Prizes().Done(prizes => Prizes = prizes.ConvertAll(static prize => new OprGaraponPrize(prize))).AsUnit();

    public Promise<Unit> UpdateSisterWords() =>
        Api.OprGaraponApi.SisterWords().Done(words => SisterWords = words.ConvertAll(static word => new OprGaraponSisterWord(word))).AsUnit();
}

/// <inheritdoc cref="IOprGaraponSetting"/>
public sealed class OprGaraponSetting(Data.OprGaraponSetting data) : IOprGaraponSetting
{
    public int RequiredGaraponPoint => data.requiredGaraponPoint;

    public int LimitGaraponPoint => data.limitGaraponPoint;
}

/// <inheritdoc cref="IOprGaraponSisterWord"/>
public sealed class OprGaraponSisterWord(Data.OprGaraponSisterWord data) : IOprGaraponSisterWord
{
    public GaraponSisterWordCategory Category => data.category;

    public GaraponSisterWordType WordType => data.wordType;

    public GaraponSisterWordCharacterType CharacterType => data.characterType;

    public string Word => data.word;

    public GaraponSisterWordActionType ActionType => data.actionType;
}
