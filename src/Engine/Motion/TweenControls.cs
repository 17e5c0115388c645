namespace Quellmoor.Engine;

/// <summary>What tweens and sequences have in common. Each option gives the tween back, so that one line says it all.</summary>
public static class TweenControls
{
    extension<T>(T tween) where T : struct, ITween
    {
        /// <summary>Whether it can still do something: until its end, and after it when kept.</summary>
        public bool IsAlive => tween.Live is not null;

        public bool IsPlaying => tween.Live is { IsPlaying: true };

        /// <summary>Says how the change spreads over the time. Else tweens slow down towards their end, and sequences keep an even pace.</summary>
        public T SetEase(Ease ease)
        {
            tween.Live?.Ease = ease;
            return tween;
        }

        /// <summary>Sets a curve of one's own: from the fraction of the time to the share of the way.</summary>
        public T SetEase(Func<float, float> shape)
        {
            tween.Live?.Shape = shape;
            return tween;
        }

        public T SetDelay(float seconds)
        {
            tween.Live?.Delay = seconds;
            return tween;
        }

        /// <summary>Plays several rounds, each from the start value or every second one backwards.</summary>
        public T Repeat(int rounds = Tween.Endless, bool backAndForth = false)
        {
            tween.Live?.Rounds = rounds;
            tween.Live?.IsBackAndForth = backAndForth;
            return tween;
        }

        /// <summary>Calls something at the end, but not when it is killed or its object dies.</summary>
        public T OnDone(Action action)
        {
            tween.Live?.Done += action;
            return tween;
        }

        /// <summary>Keeps it after its end, to be played again, until it is killed or its object dies.</summary>
        public T Keep()
        {
            tween.Live?.IsKept = true;
            return tween;
        }

        /// <summary>Starts or goes on; what has ended plays again.</summary>
        public T Play()
        {
            tween.Live?.Play();
            return tween;
        }

        public void Pause() => tween.Live?.Pause();

        /// <summary>Goes back to the start value and waits there.</summary>
        public void Rewind() => tween.Live?.Rewind();

        public void Restart()
        {
            tween.Live?.Rewind();
            tween.Live?.Play();
        }

        /// <summary>Jumps to the end and tells so; an endless one just ends.</summary>
        public void Complete() => tween.Live?.Complete();

        /// <summary>Ends where it is, without a word.</summary>
        public void Kill() => tween.Live?.End();
    }
}
