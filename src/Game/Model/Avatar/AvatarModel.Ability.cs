using Model;

namespace Marrowby;

public partial class AvatarModel
{
    /// <summary>What the avatar is good at.</summary>
    public class Ability
    {
        /// <summary>Adding points never takes charm below it.</summary>
        private const int lowerLimitCharm = 1;

        public int personality;
        public int intelligence;
        public int vitality;
        public int charm;
        public int favorite;

        public enum Type
        {
            None = 0,
            Personality = 1,
            Intelligence = 2,
            Vitality = 3,
            Charm = 4,
            Favorite = 5,
        }

        public int Personality => personality;

        public int Intelligence => intelligence;

        public int Vitality => vitality;

        public int Charm => charm;

        public int Favorite => favorite;

        public float WorkEfficiency => intelligence / 100f;

        /// <summary>How much faster than a slow mind the avatar works, in tenths.</summary>
        public float WorkVelocity => WorkRules.Velocity(intelligence);

        /// <summary>What a moment's rest brings back during an examination.</summary>
        public int RecoverConcentration => charm < 10 ? 1 : charm / 10;

        /// <summary>Work a second on that building site. Throws for a facility that is never built.</summary>
        public double ConstrucitonPower(MstFacility facility)
        {
            var construction = facility.Construction!;
            return WorkRules.ConstructionPower(vitality, intelligence, construction.VitalityMultiplier, construction.IntelligenceMultiplier);
        }

        /// <summary>Points may be negative. Throws for a type that isn't an ability.</summary>
        public void AddPoint(Type targetType, int point)
        {
            switch (targetType)
            {
                case Type.Personality:
                    personality += point;
                    break;
                case Type.Intelligence:
                    intelligence += point;
                    break;
                case Type.Vitality:
                    vitality += point;
                    break;
                case Type.Charm:
                    charm = charm + point < lowerLimitCharm ? charm : charm + point;
                    break;
                case Type.Favorite:
                    favorite += point;
                    break;
                default:
                    throw new ArgumentException("Injustice TargetType");
            }
        }

        /// <summary>Leaves the favour as it is.</summary>
        public void Update(int personality, int intelligence, int vitality, int charm)
        {
            this.personality = personality;
            this.intelligence = intelligence;
            this.vitality = vitality;
            this.charm = charm;
        }

        /// <summary>A copy without the favour.</summary>
        public Ability Clone() => new()
        {
            personality = personality,
            intelligence = intelligence,
            vitality = vitality,
            charm = charm,
        };
    }
}
