using R3;
using Vowline.StreamBridge;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

// What the player has reached and hasn't been told about yet.
public partial class AfterLoadFlow
{
    private Promise<Unit> ShowSupplementalTutorial()
    {
        FlowProgress = Progress.Supplemental;
        var rank = Game.User.Rank.Level;
        var lessons = new List<Lesson>();
        if (rank >= SupplementalTutorialModel.SHOW_MAID_APPEARED_RANK)
        {
            lessons.Add(Lesson.MaidAppeared);
        }

        if (rank >= Game.Config.University.requiredRank)
        {
            lessons.Add(Lesson.University);
        }

        var done = new Deferred<Unit>();
        TutorialManager.Instance.ShowInOrderSupplementalTutorial(lessons, () => done.Resolve(Unit.Default));
        return done;
    }

    /// <summary>Ends when the player has left the ship's screens again, and the butler has bidden a ship on its first voyage farewell.</summary>
    private Promise<Unit> ShowTradeTutorial()
    {
        FlowProgress = Progress.TradeTutorial;
        if (SequenceTradeUnlockTutorial.QueueOnce() is null)
        {
            return UnitPromise.Resolved;
        }

        SequenceManager.Instance.StartSequence();
        return Run(WaitForSequences());
    }

    /// <summary>A parade that came to its end while the player was away.</summary>
    private Promise<Unit> ShowPendingEvent()
    {
        FlowProgress = Progress.PendingEvent;
        return IngameController.Parade?.ShowPendingEvent() ?? UnitPromise.Resolved;
    }

    private static void NotifyReceivableEventReward()
    {
        IngameController.Gifted?.ShowReceivableReward();
        IngameController.Business?.ShowReceivableReward();
        IngameController.Balloon?.ShowReceivableReward();
        IngameController.Parade?.ShowReceivableReward();
    }

    /// <summary>What can be done in a friend's town. Strangers only look around.</summary>
    private static Promise<Unit> ShowOtherHomeTutorial()
    {
        if (SceneContext.IsWatcher)
        {
            return UnitPromise.Resolved;
        }

        var done = new Deferred<Unit>();
        TutorialManager.Instance.Insert(Lesson.GotoNeighbor, ChopTrees, true);
        return done;

        void ChopTrees() => TutorialManager.Instance.Insert(
            Lesson.NeighborTreeChopDown, () => done.Resolve(Unit.Default), Game.User.Level >= SupplementalTutorialModel.SHOW_NEIGHBOR_TREE_CHOP_DOWN_LEVEL);
    }
}
