#!/usr/bin/env python3
"""Plays the economy of the master tables, minute by minute, with three kinds of player.

    tools/simulate-economy.py [days] [short|often|evening] [ashore]     default: 60 days, all three, with the sea trade

A visit is played minute by minute: harvest, deliver, sell, build, put everyone to work. Between visits only the clock runs.
The player is sensible, not clever: a slot gets what earns most until it can be emptied, and goods that an order waits for
earn the order's bonus too.

Columns: coins earned that day, orders filled so far, workers and the jobs they can do at once, per cent of barn and silo in use,
per cent of the workers without a job when a visit ends, the longest run of minutes in a visit with nothing to do, voyages so far
and containers of the ship. "ashore" leaves the sea trade out, to see what it brings.
"""
import json
import random
import sys
from collections import Counter, defaultdict
from datetime import datetime
from functools import lru_cache
from pathlib import Path

from sea_trade import Ship

CONTENT = Path(__file__).parent.parent / "content"
DAY = 1440
PLAYERS = {                                           # minute of the day, minutes of play
    "short": ("3 short visits a day", [(480, 6), (750, 5), (1260, 8)]),
    "often": ("8 short visits a day", [(450, 5), (570, 5), (690, 5), (810, 5), (960, 5), (1080, 5), (1200, 6), (1320, 6)]),
    "evening": ("one long evening", [(1170, 150)]),
}
FIRST_VISIT = (1140, 40)                              # everybody plays the first evening
TAPS = 14                                             # things a relaxed player does in a minute

# What the local server decides and the tables do not say
SALE = ((10, 40), (120, 420))                         # minutes until a computer-run buyer takes a basket: one in two goes soon
SHOPPER = 0.1                                         # chance a minute of play that somebody comes by with a cart
WEED = 360                                            # minutes until a weed is back
KING = (240, 90)                                      # minutes that the king waits, and rests before the next order

EXPLORED = ("Mountain", "Sea", "Mine")
PENS = ("Poultry", "Pasture", "Sheepfold")
STORES = ("Barn", "Silo")
KEPT = ("Mst::LandItem", "Mst::ExpansionItem", "Mst::AbilityItem", "Mst::SkillItem", "Mst::RingItem")


def read(path):
    return json.loads((CONTENT / path).read_text("utf-8"))


def table(name):
    return read(f"master/{name}.json")


class Recipe:
    def __init__(self, row):
        self.item, self.amount, self.facility = row["productId"], row["producedAmount"], row["mstFacilityId"]
        self.exp, self.points, self.level = row["gainedExpPoint"], row["gainedSkillPoint"], row["requiredLevel"]
        self.minutes, self.skill, self.skill_level = row["requiredDuration"] / 60, row["skillType"], row["requiredSkillLevel"]
        self.parts = [(i["mstItemId"], i["amount"]) for i in row["ingredients"]]
        self.sows = any(i == self.item for i, _ in self.parts)


class Data:
    def __init__(self):
        self.items = {r["id"]: r for r in table("items")}
        self.key = {r["keyword"]: r["id"] for r in self.items.values()}
        self.store = {i: {"InBarn": "Barn", "InSilo": "Silo"}.get(r["stored"]) for i, r in self.items.items()}
        self.facilities = {r["id"]: r for r in table("facilities")}
        self.kind = {i: r["category"] for i, r in self.facilities.items()}
        self.site = {c: i for i, c in reversed(self.kind.items())}
        self.made_at, self.source = defaultdict(list), {}
        for row in table("itemRecipes"):
            if row["productType"] == "Mst::Item" and row["mstFacilityId"]:
                recipe = Recipe(row)
                self.made_at[recipe.facility].append(recipe)
                self.source.setdefault(recipe.item, recipe)
        self.crops = [i for i, r in self.source.items() if r.sows]
        self.trees = {i for i, recipes in self.made_at.items() if not recipes[0].parts}
        products = [r for r in table("products") if r["productType"] == "Mst::Item"]
        self.price = {r["productId"]: r["kioskDefaultMoney"] for r in products}
        self.cart_price = {r["productId"]: r["shoppingCartMoney"] for r in products if r["shoppingCartFlg"]}
        self.shops = [s for s in table("shops") if not s["isGift"] and s["category"] != "Decoration"]
        self.work_load = {r["mstFacilityId"]: r["workLoad"] for r in table("facilityConstructions")}
        self.levels, self.ranks, self.courses = table("levels"), table("ranks"), table("skillCurriculums")
        self.skill_steps = sorted(r["requiredPoint"] for r in table("skillPoints") if r["skillType"] == "Cooking")
        self.deeds = {(r["category"], r["targetMstId"]): r["grades"] for r in table("achievements")}
        self.login = sorted(table("loginBonusRewards"), key=lambda r: r["dayNumber"])
        orders, town = read("order-templates.json")["orders"], read("new-town.json")
        abroad = {r["id"] for r in table("items") if r["trade"]}                     # whoever orders these is left out
        self.orders = [o for o in orders if not any(i["mstItemId"] in abroad for i in o["requiredItems"])]
        self.start, self.today = town["brandNew"], datetime.fromisoformat(town["referenceTime"])
        self.year = table("config")["gameYear"] / 60
        self.land, lands = table("untappedLandSetting"), table("untappedLands")
        self.lands = sorted(r["itemAmountCoef"] for r in lands)
        locked = {(t["u"] - 1, t["v"] - 1) for r in lands for t in r["uv"]}
        self.wild = Counter(r["mstItemId"] for r in table("obstacles") if (r["posU"], r["posV"]) not in locked)
        self.expansions = defaultdict(list)
        for r in table("facilityExpansions"):
            self.expansions[self.kind[r["mstFacilityId"]]].append(r)
        self.level_rewards, self.rank_rewards, self.rank_growth = defaultdict(list), defaultdict(list), defaultdict(list)
        for r in table("levelupRewards"):
            self.level_rewards[r["level"]].append((r["mstItemId"], r["amount"]))
        for r in table("rankupRewards"):
            self.rank_rewards[r["rankLevel"]].append((r["mstItemId"], r["amount"]))
        for r in table("rankupActivations"):
            if r["amount"]:
                self.rank_growth[r["rankLevel"]].append((self.kind[r["mstFacilityId"]], r["amount"]))

    @lru_cache(None)
    def effort(self, item):
        """Worker slots that one piece takes, ingredients included."""
        recipe = self.source.get(item)
        if not recipe or self.kind[recipe.facility] in EXPLORED:
            return 1 / recipe.amount if recipe else 1
        return (1 + sum(self.effort(i) * a for i, a in recipe.parts if i != item)) / recipe.amount

    @lru_cache(None)
    def known(self, store, level):
        """Kinds of goods for a store that a town of this level can make."""
        return sum(r.level <= level for i, r in self.source.items() if self.store[i] == store)


class Person:
    def __init__(self, born, vitality, intelligence, married=False):
        self.born, self.vitality, self.intelligence, self.married = born, min(100, vitality), min(100, intelligence), married
        self.free_at = self.next_child = self.talking = 0

    units = property(lambda self: max(1, self.vitality // 10))
    speed = property(lambda self: (self.intelligence + 100) // 10 / 10)


class Town:
    """The rules that matter for money, goods, levels and ranks."""

    def __init__(self, data, seed, now):
        self.d, self.dice, self.now, self.founded = data, random.Random(seed), now, now
        status = data.start["user"]["status"]
        self.money, self.crystal, self.exp, self.rank_point, self.level, self.rank = status["money"], status["crystal"], 0, 0, 1, 1
        self.stock, self.load = Counter(), Counter()
        for row in data.start["items"]:
            self.put(row["mstItemId"], row["amount"])
        self.capacity, self.owned, self.animals, self.steps = Counter(), Counter(), Counter(), Counter()
        for f in data.start["facilities"]:
            self.owned[f["mstFacilityId"]] += f["activated"]
            self.capacity[data.kind[f["mstFacilityId"]]] += f["capacity"] or 0
        self.sites, self.jobs, self.groves, self.baskets = {}, [], [], []
        self.orders, self.king, self.king_at = [None] * 3, None, now + 600
        self.weeds, self.skill, self.deeds = [0] * len(data.start["weeds"]), Counter(), Counter()
        self.lands, self.cleared, self.family = list(data.lands), Counter(), []
        for a in (data.start["headAvatarCandidates"][0], data.start["spouseAvatarCandidates"][0], data.start["relatives"][-1]):
            age = (data.today - datetime.fromisoformat(a["birthday"])).total_seconds() / 60
            self.family.append(Person(now - age, a["ability"]["vitality"], a["ability"]["intelligence"], a is not data.start["relatives"][-1]))
        self.family[0].next_child, self.adopt_at = now + 2 * data.year, now + 2 * DAY
        self.income, self.spent, self.log = Counter(), Counter(), Counter()
        self.finished, self.level_at = [], {}

    # gains
    def gain_exp(self, amount):
        limit = self.d.levels[self.d.ranks[self.rank - 1]["userLevelLimit"] - 2]["expPoint"] + 1
        self.log["experience lost at the rank's level limit"] += max(0, self.exp + amount - limit)
        self.exp = min(limit, self.exp + amount)
        while self.exp > self.d.levels[self.level - 1]["expPoint"]:
            self.level += 1
            self.level_at[self.level] = self.now
            self.reward(self.d.level_rewards[self.level])

    def gain_rank(self, amount):
        self.rank_point += amount
        while self.rank_point > self.d.ranks[self.rank - 1]["rangeMax"]:
            self.rank += 1
            self.reward(self.d.rank_rewards[self.rank])
            for kind, more in self.d.rank_growth[self.rank]:
                if kind == "Board":
                    self.orders.append(None)
                else:
                    self.capacity[kind] += more

    def achieve(self, deed, amount=1, target=None):
        before = self.deeds[deed, target]
        self.deeds[deed, target] += amount
        for grade in self.d.deeds.get((deed, target), []):
            if before < grade["requiredAmount"] <= before + amount:
                self.crystal += grade["rewardCrystal"]
                self.gain_rank(grade["rewardRankPoint"])

    def earn(self, money, how):
        self.money += money
        self.income[how] += money

    def pay(self, money, what):
        self.money -= money
        self.spent[what] += money

    def reward(self, items):
        for item, amount in items:
            if item == 10000:
                self.crystal += amount
            elif item == 20000:
                self.earn(amount, "rewards")
            else:
                self.put(item, amount)

    # goods
    def put(self, item, amount):
        self.stock[item] += amount
        self.load[self.d.store[item]] += amount

    def use(self, items):
        for item, amount in items:
            self.put(item, -amount)

    def has(self, items):
        return all(self.stock[i] >= a for i, a in items)

    def fill(self, store):
        return self.load[store] / self.capacity[store]

    def skill_level(self, kind):
        return sum(self.skill[kind] >= points for points in self.d.skill_steps)

    # people
    def age(self, person):
        return (self.now - person.born) / self.d.year

    def workers(self):
        return [p for p in self.family if 10 <= self.age(p) < 50]

    def retire(self, person):
        self.family.remove(person)
        self.gain_rank(8 + self.rank // 2)

    def advance(self, to):
        self.now = to
        for p in list(self.family):
            if self.age(p) >= 50:
                self.retire(p)
            elif p.next_child and to >= p.next_child and self.age(p) <= 45:
                p.next_child = to + 4 * self.d.year
                if len(self.family) < self.capacity["House"] + self.capacity["Nursery"]:
                    parents = [q for q in self.family if q.married]
                    mean = [sum(q.vitality for q in parents) // len(parents), sum(q.intelligence for q in parents) // len(parents)]
                    self.family.append(Person(to, mean[0] + self.dice.randint(0, 8), mean[1] + self.dice.randint(0, 8)))

    def marry(self):
        """One wedding or adoption at a time, as long as the house has room."""
        single = next((p for p in self.workers() if not p.married and self.age(p) >= 18), None)
        if single:
            elders = [p for p in self.workers() if self.age(p) >= 40]
            if len(self.workers()) >= self.capacity["House"] and elders:
                self.retire(min(elders, key=lambda p: p.born))
        if len(self.workers()) >= self.capacity["House"]:
            self.log["minutes with a full house"] += bool(single)
        elif single:
            single.married, single.next_child = True, self.now + self.d.year
            self.family.append(Person(self.now - 20 * self.d.year, single.vitality, single.intelligence, True))
            self.gain_rank(min(2 * (10 + self.rank), self.d.ranks[self.rank - 1]["avatarModifier"]))
            self.achieve("ArrangeMarriage")
        elif self.now >= self.adopt_at:
            self.adopt_at = self.now + 2 * DAY
            self.family.append(Person(self.now - 9 * self.d.year, 35 + self.rank, 32 + self.rank))
            self.achieve("AdoptAvatar")


class Player:
    """Plays one visit. `gap` is the time until the next one."""

    def __init__(self, town, ship):
        self.t, self.d, self.ship, self.gap, self.pause, self.idle = town, town.d, ship, 0, 0, []

    def visit(self, length, gap):
        at, quiet = self.t.now, 0
        for minute in range(length):
            self.t.advance(at + minute)
            self.gap = gap - minute
            self.need, self.extra = self.wanted()
            busy = sum(step() for step in (self.harvest, self.deliver, self.sell, self.serve, self.tidy, self.build, self.raise_children))
            self.t.marry()
            busy += self.ship.call(self) if self.ship else 0
            busy += self.employ(length - minute, max(3, TAPS - busy))
            quiet = 0 if busy else quiet + 1
            self.pause = max(self.pause, quiet)
        workers = self.t.workers()
        self.idle.append(sum(p.free_at <= self.t.now for p in workers) / len(workers))

    # taking in and giving out
    def harvest(self):
        t, waiting, taps = self.t, [], 0
        for job in t.jobs:
            ready, recipe, person = job
            store = self.d.store[recipe.item]
            if ready > t.now:
                waiting.append(job)
            elif t.load[store] + recipe.amount > t.capacity[store]:
                waiting.append(job)
                t.log[f"store full: {store}"] += 1
            else:
                t.put(recipe.item, recipe.amount)
                t.finished.append(t.now)
                t.gain_exp(recipe.exp)
                t.skill[recipe.skill] += recipe.points * (person.intelligence + 25) / 25 / 3
                t.achieve("CollectRecipe", 1, recipe.facility)
                taps += 0.3
        t.jobs = waiting
        for grove in list(t.groves):                              # five fruits a round, three rounds a tree
            ready, recipe, rounds = grove
            if ready <= t.now and t.load["Silo"] + 5 <= t.capacity["Silo"]:
                t.put(recipe.item, 5)
                t.gain_exp(5 * recipe.exp)
                t.groves.remove(grove)
                taps += 0.5
                if rounds > 1:
                    t.groves.append((t.now + recipe.minutes, recipe, rounds - 1))
                else:
                    t.owned[recipe.facility] -= 1
        return taps

    def open_orders(self):
        return [o[0] for o in self.t.orders if o] + [self.t.king] * bool(self.t.king)

    def draw(self, category):
        t, known = self.t, {o["title"] for o in self.open_orders()}
        pool = [o for o in self.d.orders if o["category"] == category and o["lowerLevel"] <= t.level <= o["upperLevel"] and o["title"] not in known]
        return t.dice.choice(pool) if pool else None

    def replace(self, place, wait):
        order = self.draw("Normal")
        self.t.orders[place] = order and (order, self.t.now + wait / 60)

    def deliver(self):
        t, taps = self.t, 0
        if t.now >= t.king_at:
            t.king, t.king_at = (None, t.now + KING[1]) if t.king else (self.draw("King"), t.now + KING[0])
        if t.king and self.hand_over(t.king):
            t.achieve("CompleteKingOrder")
            t.king, t.king_at, taps = None, t.now + KING[1], 3
        for place, slot in enumerate(t.orders):
            if not slot:
                self.replace(place, 0)
            elif slot[1] <= t.now and self.hand_over(slot[0]):
                t.achieve("CompleteOrder")
                t.log["orders"] += 1
                self.replace(place, slot[0]["inactiveUntilSec"])
                taps += 3
            elif t.now - slot[1] > 25 and self.missing(slot[0]) > 15 + t.level / 2 or t.now - slot[1] > 1.5 * DAY:
                t.log["orders thrown away"] += 1
                for i in slot[0]["requiredItems"]:
                    t.log["missing: " + self.d.items[i["mstItemId"]]["keyword"]] += t.stock[i["mstItemId"]] < i["amount"]
                self.replace(place, 900)
                taps += 1
        return taps

    def hand_over(self, order):
        t, goods = self.t, [(i["mstItemId"], i["amount"]) for i in order["requiredItems"]]
        if not t.has(goods):
            return False
        t.use(goods)
        t.earn(order["money"], "orders")
        t.gain_exp(order["expPoint"])
        t.gain_rank(order["rankPoint"])
        return True

    def missing(self, order):
        """Slots that an order still takes."""
        return sum(max(0, i["amount"] - self.t.stock[i["mstItemId"]]) * self.d.effort(i["mstItemId"]) for i in order["requiredItems"])

    def wanted(self):
        """What the easiest orders and the pressing expansions still need, and what a piece more is worth for them."""
        need, extra = Counter(), Counter()
        for order in sorted(self.open_orders(), key=self.missing)[:4]:
            goods = sum(i["amount"] * self.d.price[i["mstItemId"]] for i in order["requiredItems"])
            bonus = (order["money"] - goods + 2.5 * order["expPoint"] + 15 * order["rankPoint"]) / max(1, self.missing(order))
            for i in order["requiredItems"]:
                need[i["mstItemId"]] += i["amount"]
                extra[i["mstItemId"]] = max(extra[i["mstItemId"]], bonus * self.d.effort(i["mstItemId"]))
        steps = [self.next_step(kind) for kind in ("Barn", "Silo", "House", "Kiosk") if kind not in STORES or self.t.fill(kind) > 0.5]
        parts = [(i["mstItemId"], i["amount"]) for step in steps if step for i in step["ingredients"]] + self.next_land()
        for item, amount in parts + (list(self.ship.wanted().items()) if self.ship and self.ship.voyages else []):
            need[item] += amount
            extra[item] = max(extra[item], 60)
        for item, amount in list(need.items()):
            self.pull(item, amount - self.t.stock[item], need, extra, 3)
        return need, extra

    def pull(self, item, short, need, extra, depth):
        """What is short pulls its ingredients along."""
        recipe = self.d.source.get(item)
        if short > 0 and depth and recipe and recipe.level <= self.t.level:
            runs = -(-short // recipe.amount)
            for part, amount in recipe.parts:
                if part != item:
                    need[part] += runs * amount
                    extra[part] = max(extra[part], extra[item] * recipe.amount / (amount + 1))
                    self.pull(part, runs * amount - self.t.stock[part], need, extra, depth - 1)

    def spare(self, item):
        kept = 999 if self.d.items[item]["type"] in KEPT else 4 if self.d.store[item] == "Silo" or self.d.items[item]["type"] == "Mst::ToolItem" else 1
        return self.t.stock[item] - kept - self.need[item]

    def sell(self):
        t, taps = self.t, 0
        for basket in [b for b in t.baskets if b[0] <= t.now]:
            t.baskets.remove(basket)
            t.earn(basket[1], "stall")
            t.achieve("KioskRevenue", basket[1])
            taps += 1
        crowded = {s for s in STORES if t.fill(s) > 0.7}
        while len(t.baskets) < t.capacity["Kiosk"]:
            goods = [i for i in t.stock if i in self.d.price and self.spare(i) > 0]
            goods = [i for i in goods if self.d.store[i] in crowded] or goods
            if not goods:
                break
            item = max(goods, key=lambda i: t.stock[i] if crowded else self.d.price[i] * min(10, self.spare(i)))
            amount = min(10, self.spare(item))
            t.put(item, -amount)
            t.baskets.append((t.now + t.dice.uniform(*t.dice.choice(SALE)), amount * self.d.price[item]))
            taps += 1
        return taps

    def serve(self):
        """Somebody comes by with a cart and asks for a few pieces."""
        t = self.t
        goods = [i for i, n in t.stock.items() if n >= 3 and i in self.d.cart_price]
        if not goods or t.dice.random() > SHOPPER:
            return 0
        item = t.dice.choice(goods)
        amount = min(5, t.stock[item] - 1)
        t.put(item, -amount)
        t.earn(amount * self.d.cart_price[item], "shoppers")
        t.achieve("PurchaseFriendCart")
        return 2

    def tidy(self):
        """Weeds, trees and stones in the way."""
        t, taps = self.t, 0
        sickle = self.d.key["sickle"]
        for n, back in enumerate(t.weeds):
            if back <= t.now and t.stock[sickle]:
                t.put(sickle, -1)
                t.weeds[n] = t.now + WEED
                t.gain_rank(1)
                t.achieve("RemoveWeed")
                taps += 1
        for tool, drop in ((self.d.key["axe"], "log"), (self.d.key["pickaxe"], "stone")):
            if t.stock[tool] > 2 and t.cleared[tool] < self.d.wild[tool]:
                t.put(tool, -1)
                t.put(self.d.key[drop], 1)
                t.cleared[tool] += 1
                t.gain_rank(1)
                taps += 1
        parts = self.next_land()
        if parts and t.has(parts):
            t.use(parts)
            t.lands.pop(0)
            t.gain_rank(10)
            t.achieve("TapLand")
            t.log["pieces of land opened"] += 1
            taps += 3
        return taps

    def next_land(self):
        """What the next piece of land costs."""
        if not self.t.lands or self.t.rank < self.d.land["requiredRankLevel"]:
            return []
        return [(i["mstItemId"], i["amount"] * self.t.lands[0]) for i in self.d.land["requiredItems"]]

    def raise_children(self):
        """A few kind words in the nursery, then a rest; strengthening food goes to the youngest worker."""
        t, taps = self.t, 0
        children = [p for p in t.family if 1 <= t.age(p) < 15][:t.capacity["Nursery"]]
        for child in children:
            if child.free_at <= t.now:
                child.free_at = t.now + 8
                child.vitality += t.dice.random() < 0.04
                child.intelligence += t.dice.random() < 0.04
                t.gain_exp(4)
                t.achieve("PraiseChild", 4)
                taps += 1
        young = max(t.workers(), key=lambda p: p.born)
        for ability in ("vitality", "intelligence"):
            item = self.d.key[ability + "_up"]
            setattr(young, ability, min(100, getattr(young, ability) + t.stock[item] * self.d.items[item]["power"]))
            t.put(item, -t.stock[item])
        return taps

    # spending
    def next_step(self, kind):
        chain, done = self.d.expansions[kind], self.t.steps[kind]
        return chain[done] if done < len(chain) and chain[done]["requiredLevel"] <= self.t.level else None

    def build(self):
        t, taps = self.t, 0
        for kind in ("Barn", "Silo", "House", "Kiosk"):
            step = self.next_step(kind)
            parts = step and [(i["mstItemId"], i["amount"]) for i in step["ingredients"]]
            if step and (kind not in STORES or t.fill(kind) > 0.6) and t.has(parts):
                t.use(parts)
                t.capacity[kind] += step["sizeIncrease"]
                t.steps[kind] += 1
                t.achieve("ExpandFacility", 1, self.d.site[kind])
                taps += 2
        for kind in EXPLORED:
            site = self.d.site[kind]
            if not t.owned[site] and site not in t.sites and self.d.facilities[site]["requiredLevel"] <= t.level:
                self.construct(site)
        for site in [s for s, ready in t.sites.items() if ready <= t.now]:
            del t.sites[site]
            t.owned[site] += 1
            t.gain_rank(10)
            taps += 1
        wishes = self.wishes()
        for price, fid, category in wishes[:6]:
            if price > t.money:
                break
            t.pay(price, category.lower())
            taps += 1
            if category == "Animal":
                t.animals[fid] += 1
            elif fid in self.d.work_load:
                self.construct(fid)
            else:
                t.owned[fid] += 1
                if fid in self.d.trees:
                    recipe = self.d.made_at[fid][0]
                    t.groves.append((t.now + recipe.minutes, recipe, 3))
        dream = wishes[0][0] if wishes else 0
        if t.money > 3 * dream:
            t.pay(int((t.money - 3 * dream) * 0.1), "decoration")
        blocked = {r.skill for recipes in self.d.made_at.values() for r in recipes if r.level <= t.level and r.skill_level > t.skill_level(r.skill)}
        for course in self.d.courses:
            kind = course["skillType"]
            if kind in blocked and t.skill_level(kind) == course["skillLevel"] and t.money > 2 * course["requiredMoney"]:
                t.pay(course["requiredMoney"], "school")
                t.skill[kind] += course["gainedSkillPoint"]
                t.achieve("AttendSchool")
                taps += 2
        return taps

    def construct(self, site):
        row = self.d.facilities[site]
        self.t.sites[site] = self.t.now + self.d.work_load[site] / 60 / 110 / min(row["sizeU"], row["sizeV"], 2)

    def wishes(self):
        """Purchases worth having now, cheapest first: (price, facility, category)."""
        t, out = self.t, []
        units, people = sum(p.units for p in t.workers()), len(t.workers())
        for shop in self.d.shops:
            fid, category = shop["purchasableId"], shop["category"]
            kind, have = self.d.kind[fid], t.owned[fid] + (fid in t.sites)
            if category == "Animal":
                have, useful = t.animals[fid], t.animals[fid] < 6 * t.owned[fid]
            elif kind in PENS:
                useful = t.animals[fid] >= 6 * have
            elif category == "Tree":
                useful = t.stock[self.d.made_at[fid][0].item] < 15
            else:
                useful = (have < units * 0.6 + 4 if kind == "Field" else not have or people > 11 and fid not in t.sites)
            if useful and have < max([c["allowedAmount"] for c in shop["configs"] if c["requiredLevel"] <= t.level], default=0):
                out.append((next(c for c in shop["configs"] if c["allowedAmount"] > have)["money"], fid, category))
        return sorted(out)

    # work
    def employ(self, left, taps):
        t, used = self.t, 0
        for crop in self.d.crops:                                 # the butler brings a seed of a lost crop
            if not t.stock[crop] and self.d.source[crop].level <= t.level and not any(r.item == crop for _, r, _ in t.jobs):
                t.put(crop, 1)
                t.log["butler's seed"] += 1
        growing, self.coming = Counter(r.facility for _, r, _ in t.jobs), Counter()
        for _, recipe, _ in t.jobs:
            self.coming[recipe.item] += recipe.amount
        self.full = {s: t.fill(s) > 0.9 for s in STORES}
        for person in sorted((p for p in t.workers() if p.free_at <= t.now), key=lambda p: -p.units):
            if used >= taps:
                break
            plans = [self.plan(fid, person, left, growing[fid]) for fid in self.d.made_at if t.owned[fid] and fid not in self.d.trees]
            rate, recipes = max(plans, key=lambda p: p[0])
            if not recipes:
                t.log["worker without work"] += 1
                continue
            for recipe in recipes:
                away = self.d.kind[recipe.facility] in EXPLORED
                t.use([(i, min(a, t.stock[i])) for i, a in recipe.parts])
                minutes = 60 if away else recipe.minutes / person.speed
                t.jobs.append((t.now + minutes, recipe, person))
                person.free_at = max(person.free_at, t.now + minutes)
                growing[recipe.facility] += 1
                self.coming[recipe.item] += recipe.amount
            used += 1 + 0.3 * len(recipes)
        return used

    def plan(self, fid, person, left, growing):
        """The best work for one person at one facility: (coins a minute, recipes)."""
        t, kind, units = self.t, self.d.kind[fid], person.units
        if kind in EXPLORED:
            return self.explore(fid)
        if kind == "Field":
            units = min(units, t.owned[fid] - growing)
        elif kind in PENS:
            units = min(units, t.animals[fid] - growing)
        elif growing and t.owned[fid] < 2 or growing > 10:
            return 0, []
        known = [r for r in self.d.made_at[fid] if r.level <= t.level and r.skill_level <= t.skill_level(r.skill)]
        used, made, recipes, worth, longest = Counter(), Counter(), [], 0, 1
        for _ in range(units):
            best = (0, None, 0, 0)
            for r in known:
                if any(t.stock[i] - used[i] < a + self.seeds(i, r) for i, a in r.parts):
                    continue
                gain, minutes = self.gain(r, used, made), r.minutes / person.speed
                wait = minutes + 0.7 if minutes < left - 1.5 else self.gap if minutes <= self.gap * 1.15 else self.gap * 2
                if gain > 2 and (gain - 2) / wait > best[0]:      # two coins a tap: nobody sows for pennies
                    best = ((gain - 2) / wait, r, gain, wait)
            if not best[1]:
                break
            recipes.append(best[1])
            worth, longest = worth + best[2], max(longest, best[3])
            made[best[1].item] += best[1].amount
            used.update(dict(best[1].parts))
        return worth / longest, recipes

    def gain(self, r, used, made):
        """What a batch adds, in coins. A fourth jar of jam is worth less when the shelf has room for three."""
        t, price = self.t, self.d.price[r.item]
        have = t.stock[r.item] - used[r.item] + self.coming[r.item] + made[r.item] - 2 * r.sows
        cost = sum(self.d.price[i] * a for i, a in r.parts)
        if have < self.need[r.item]:
            return (price + self.extra[r.item]) * r.amount - cost
        if self.d.items[r.item]["type"] in KEPT or self.full[self.d.store[r.item]]:
            return 0
        shelf = self.shelf(self.d.store[r.item])
        return price * r.amount * (0.95 if have < shelf else 0.5 if have < 2 * shelf else 0.1) - cost

    def shelf(self, store):
        """Pieces of one thing that fit in if all known things shall have room."""
        return max(3, self.t.capacity[store] // self.d.known(store, self.t.level))

    def seeds(self, item, recipe):
        """Nobody grinds the last seeds."""
        return 2 if item in self.d.crops and not recipe.sows else 0

    def explore(self, fid):
        """Of two chance finds an explorer brings what the town has less of; a tool lets rare things happen."""
        t, gone = self.t, [ready for ready, r, _ in self.t.jobs if r.facility == fid]
        known = [r for r in self.d.made_at[fid] if r.level <= t.level and r.skill_level <= t.skill_level(r.skill)]
        rare = [r for r in known if r.skill_level]
        finds = rare if rare and t.has(rare[0].parts) and t.dice.random() < 0.35 else [r for r in known if not r.skill_level]
        if not finds or len(gone) >= 5 or any(ready <= t.now + 59 for ready in gone):
            return 0, []
        have = {r: t.stock[r.item] + self.coming[r.item] for r in finds}
        worth = sum(r.amount * (self.d.price[r.item] + (have[r] < self.need[r.item]) * self.extra[r.item]) for r in finds) / len(finds)
        return worth / max(60, self.gap), [min(t.dice.choices(finds, k=2), key=lambda r: have[r] / r.amount)]


def play(kind, days, sails=True, seed=7):
    data = Data()
    plan = [FIRST_VISIT] + [(day * DAY + at, length) for day in range(1, days) for at, length in PLAYERS[kind][1]]
    town = Town(data, seed, plan[0][0])
    ship = Ship(town) if sails else None
    player, report = Player(town, ship), []
    for n, (at, length) in enumerate(plan):
        town.advance(at)
        day, tomorrow = at // DAY, plan[n + 1][0] if n + 1 < len(plan) else at + 480
        if n == 0 or plan[n - 1][0] // DAY != day:
            town.achieve("TotalLoginDay")
            bonus = data.login[day % len(data.login)]
            pseudo = {"Money": 20000, "Crystal": 10000, "Item": bonus["rewardId"]}.get(bonus["rewardCategory"])
            town.reward([(pseudo, bonus["amount"])] if pseudo else [])
        player.visit(length, tomorrow - at)
        if tomorrow // DAY != day:
            workers, earned = town.workers(), sum(town.income.values())
            report.append(dict(
                day=day + 1, level=town.level, rank=town.rank, money=town.money, crystal=town.crystal,
                earned=earned - sum(r["earned"] for r in report), orders=town.log["orders"],
                people=len(workers), hands=sum(p.units for p in workers), barn=100 * town.fill("Barn"), silo=100 * town.fill("Silo"),
                idle=100 * sum(player.idle) / len(player.idle), pause=player.pause,
                voyages=ship.voyages if ship else 0, hold=ship.power("Capacity") if ship else 0))
            player.pause, player.idle = 0, []
    return town, report


def main():
    days = int(sys.argv[1]) if len(sys.argv) > 1 else 60
    for kind in [a for a in sys.argv[2:] if a != "ashore"] or PLAYERS:
        town, report = play(kind, days, "ashore" not in sys.argv)
        early = [t - town.founded for t in town.finished if t - town.founded < 20]
        levels = ", ".join(f"{level} at {at - town.founded:.0f} min" for level, at in town.level_at.items() if at < DAY)
        print(f"\n== {PLAYERS[kind][0]} ==\nfirst 20 minutes: {len(early)} things finished; level {levels}")
        columns = list(report[0])
        print("  ".join(f"{c:>7}" for c in columns))
        for row in report:
            if row["day"] <= 10 or row["day"] % 5 == 0:
                print("  ".join(f"{row[c]:7.0f}" for c in columns))
        print("earned by", dict(town.income), "\nspent on", dict(town.spent), "\nbottlenecks:", ", ".join(f"{what} {n}" for what, n in town.log.most_common(20)))


if __name__ == "__main__":
    main()
