namespace Marrowby;

/// <summary>Why a roulette was not turned.</summary>
public class RouletteException(string? message = null) : Exception(message);

public sealed class RouletteNotActiveException : RouletteException;

/// <summary>The player has been told already.</summary>
public sealed class RouletteTicketNotEnoughException : RouletteException;
